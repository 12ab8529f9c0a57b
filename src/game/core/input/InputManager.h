#pragma once

#include <optional>
#include <string_view>

#include "engine/base/links/Signal.h"
#include "engine/base/values/Geometry.h"
#include "engine/input/Input.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Detects gestures on the whole screen, and the back key. For gestures on a single element, use its pointer handlers.
class InputManager : public MonoSingleton<InputManager> {
 public:
  engine::Signal<> EscapeClick;
  /// A press that no UI element catches. The second of two quick presses is a double click instead.
  engine::Signal<> MouseDown, DoubleClick;
  /// Every frame while the pointer is held, and when it is released.
  engine::Signal<> MouseHover, MouseUp;
  /// A drag starts when the pointer quickly moves some distance. MouseDrag then reports each further movement in
  /// pixels.
  engine::Signal<> MouseDragStart;
  engine::Signal<engine::Vec2> MouseDrag;
  /// The pointer is released at the end of a quick movement; carries its direction.
  engine::Signal<engine::Vec2> MouseSlide;

  /// While the manager is disabled, it reports no gestures, and the functions below return nothing.
  void SetEnable(bool enabled) { SetEnabled(enabled); }
  std::optional<engine::Touch> touchs() const;
  float mouseScrollWheelAxis() const;
  engine::Vec2 mousePosition() const;
  bool GetKeyDown(std::string_view key) const;
  bool GetKey(std::string_view key) const;
  bool GetKeyUp(std::string_view key) const;
  /// Returns how far the touch has moved since the last frame. Ask only while there is one.
  static engine::Vec2 GetMoveDelta() { return engine::Input::Instance().Touch()->movement; }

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
