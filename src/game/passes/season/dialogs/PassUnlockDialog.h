/*
 * Declares the dialog that offers the gold row, and two subclasses that differ only in the edition
 * they pass on. BeforeScaleAnimation fills in the offer, and a click goes straight to the
 * inherited RequestPayment.
 */
#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/shop/grants/SaleDialog.h"

namespace game {

/// Sells the gold row of a pass, and shows its first reward.
class PassUnlockDialog : public SaleDialog {
  PARTS((engine::Image, rewardIcon), (engine::Label, rewardNum), (engine::Label, priceText))
  CLICKS(ClickPurchase)

 public:
  explicit PassUnlockDialog(const PassEdition& edition) : edition_(edition) {}
  void ClickPurchase() { RequestPayment(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  // Only a reference is kept, so the edition must outlive the dialog.
  const PassEdition& edition_;
};

class GamePassUnlockDialog : public PassUnlockDialog {
 public:
  GamePassUnlockDialog() : PassUnlockDialog(kHarbourPass) {}
};
class GamePassExpUnlockDialog : public PassUnlockDialog {
 public:
  GamePassExpUnlockDialog() : PassUnlockDialog(kLanternPass) {}
};

}  // namespace game
