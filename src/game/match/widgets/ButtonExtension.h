#pragma once

// Nothing in the game uses this yet.

#include "engine/base/links/Signal.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

/// Tells clicks, double clicks and long presses apart.
class ButtonExtension : public engine::Component, public engine::PressHandler, public engine::ClickHandler {
 public:
  float pressDurationTime = 1, doubleClickIntervalTime = 0.5f;  ///< in seconds
  bool responseOnceByPress = false;                             ///< reports a long press once, instead of in each frame
  engine::Signal<> onClick, onDoubleClick, onPress;

  void OnPointerDown(const engine::Pointer& pointer) override;
  void OnPointerUp(const engine::Pointer&) override { isDown_ = false; }
  void OnPointerClick(const engine::Pointer& pointer) override;
  void OnFrame(float seconds) override;

 private:
  bool isDown_ = false, isLongPress_ = false;
  int clicks_ = 0;
  float sincePress_ = 0, sinceClick_ = 0;
};

}  // namespace game
