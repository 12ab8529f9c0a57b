#pragma once

// Nothing in the game uses this yet.

#include "engine/ui/layout/Binding.h"

namespace game {

/// Two buttons of the same size: one for an ad, and one for money or gems.
class DiamondAndBuyBtnContain : public engine::Component {
  PARTS((engine::SceneObject, ADButton), (engine::SceneObject, BuyButton))

 public:
  /// Puts the ad first.
  void UpdateBtnState() {
    constexpr engine::Vec2 kSize{145, 50};
    for (engine::SceneObject* button : {ADButton.Get(), BuyButton.Get()}) button->Place().SetSize(kSize);
    ADButton->SetFirstSibling();
  }
};

}  // namespace game
