#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/SideCard.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The coin race beside the guests: how far the player is, and where that puts him. Before he sets off no coin counts,
/// and it asks him to.
class CoinMatchOrderItem : public SideCard {
  PARTS((engine::SceneObject, BgEffect), (engine::Image, Icon), (engine::Image, Progress),
        (engine::Label, ProgressText), (Countdown, CountDownText), (engine::SceneObject, RedDot))
  CLICKS(OnClick)

 public:
  void Fresh() override;
  void OnClick();
};

}  // namespace game
