#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/values/Geometry.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Gestures on the whole screen, and the way back. Switched off, it hears nothing. What belongs to one thing on the
/// screen has pointer handlers.
class InputManager : public MonoSingleton<InputManager> {
 public:
  engine::Signal<> EscapeClick;
  /// A press, unless something on the screen catches it. The second of two quick ones is a double click instead.
  engine::Signal<> MouseDown, DoubleClick;
  /// Every step while it is held; and when it is let go.
  engine::Signal<> MouseHover, MouseUp;
  /// A drag begins with a quick way of some length, and moves on in pixels.
  engine::Signal<> MouseDragStart;
  engine::Signal<engine::Vec2> MouseDrag;
  /// Let go at the end of a quick way: its direction.
  engine::Signal<engine::Vec2> MouseSlide;

  void OnFrame(float seconds) override;
  void OnLateFrame() override;

 private:
  void Press();
  void Hold();
  void Release();
  bool IsDoubleClick();
  bool IsSwipe() const;

  static constexpr double kNever = -1;

  engine::Vec2 lastPress_, lastFrame_;
  double lastPressTime_ = kNever;
  bool dragging_ = false;
};

}  // namespace game
