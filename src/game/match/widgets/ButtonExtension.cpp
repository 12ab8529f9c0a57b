#include "game/match/widgets/ButtonExtension.h"

#include <utility>

namespace game {

void ButtonExtension::OnPointerDown(const engine::Pointer&) {
  isDown_ = true;
  isLongPress_ = false;
  sincePress_ = 0;
}

void ButtonExtension::OnPointerClick(const engine::Pointer&) {
  if (isLongPress_) return;
  if (clicks_++ == 0) sinceClick_ = 0;
}

void ButtonExtension::OnFrame(float seconds) {
  sincePress_ += seconds;
  sinceClick_ += seconds;
  if (isDown_ && sincePress_ > pressDurationTime && !(isLongPress_ && responseOnceByPress)) {
    isLongPress_ = true;
    onPress();
  }
  if (clicks_ == 0 || sinceClick_ < doubleClickIntervalTime) return;
  const int clicks = std::exchange(clicks_, 0);
  (clicks == 1 ? onClick : onDoubleClick)();
}

}  // namespace game
