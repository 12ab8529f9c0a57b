#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/SideCard.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// A side card with an icon and one number. It may also have a progress bar and a countdown. A tap shows more.
class SmallSideCard : public SideCard {
 protected:
  PARTS((engine::Image, Icon), (engine::Label, Number), (engine::SceneObject, Bar), (engine::Image, Progress),
        (engine::SceneObject, TimeLeft), (Countdown, CountDownText), (engine::SceneObject, RedDot),
        (engine::SceneObject, Glow))

  /// Shows progress, with a bar below the number.
  void ShowProgress(std::string_view number, float part);
  /// Shows how much time is left, and counts down.
  void ShowTimeLeft(std::function<int64_t()> secondsLeft);
};

}  // namespace game
