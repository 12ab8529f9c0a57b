#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Sells the gold row of the level pass for some levels. Opened with the number of that pack.
class LevelPassUnlockDialog : public BaseDialog {
  PARTS((engine::Label, LevelText), (engine::Label, priceText))
  CLICKS(ClickPay)

 public:
  static engine::Value Sample() { return 1; }
  void ClickPay();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  const DRLevelPassPayPackConfig* pack_ = nullptr;
};

}  // namespace game
