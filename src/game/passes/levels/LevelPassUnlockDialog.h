#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/shop/grants/SaleDialog.h"

namespace game {

/// Sells the paid rewards of some levels. Open it with the id of the pack.
class LevelPassUnlockDialog : public SaleDialog {
  PARTS((engine::Label, LevelText), (engine::Label, PriceText))
  CLICKS(ClickPay)

 public:
  static engine::Value Sample() { return 1; }
  void ClickPay() { RequestPayment(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
