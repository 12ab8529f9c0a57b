#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/shop/packs/dialogs/PackDialog.h"

namespace game {

/// Sells the three gift bundles, each on a card of its own. A card goes when its bundle is bought, and the dialog
/// closes with the last one.
class SpecialGiftDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::Several<SpecialOfferProductHelper>, Cards),
        (engine::Label, CountDownText))

 public:
  static engine::Value Sample() { return PackDialog::Sample(); }
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnPurchase(engine::Args&) { Refresh(); }
  void Refresh();
  void Buy(const DRMergePurchaseItem& row);

  std::function<void()> closeAction_;
  bool isSample_ = false;
};

}  // namespace game
