#pragma once

#include "game/shop/refill/RefillDialog.h"

namespace game {

/// Offers gems for an ad every two hours, or for money.
class MergeAddDiamondDialog : public RefillDialog {
  PARTS((engine::SceneObject, AdButton), (PriceButton, CountDownButton), (PriceButton, PurchaseButton))
  CLICKS(ClickAdButton, ClickPurchaseButton)

 public:
  void ClickAdButton();
  void ClickPurchaseButton();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void Refresh() override;
};

}  // namespace game
