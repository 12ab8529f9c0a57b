#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/SideCard.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The pass beside the guests: how far the next level and the next box of the day are.
class OrderGamePassExpItem : public SideCard {
  PARTS((engine::Image, Progress), (engine::Label, ProgressText), (engine::Label, nextLevelText),
        (Countdown, CountDownText), (engine::SceneObject, RedDot), (engine::SceneObject, effectNode),
        (engine::SceneObject, panel2), (engine::Image, Icon), (engine::Image, BoxProgress),
        (engine::Label, finishCount), (engine::SceneObject, BoxRedDot), (engine::SceneObject, BoxEffectNode))
  CLICKS(OnClick)

 public:
  void OnCreated() override;
  void Fresh() override;
  void OnClick();

 private:
  void ShowBoxes();
};

}  // namespace game
