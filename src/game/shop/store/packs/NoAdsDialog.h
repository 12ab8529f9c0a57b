#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/shop/grants/SaleDialog.h"
#include "game/shop/store/packs/MergePurchaseItem.h"

namespace game {

/// Explains what a game without advertisements is, before the player pays for it.
class NoAdsDialog : public SaleDialog {
  PARTS((engine::Label, Price), (engine::SceneObject, PurchaseButton), (engine::SceneObject, SubscribedButton),
        (engine::SceneObject, Rewards), (MergePurchaseItem, RewardItem))
  CLICKS(ClickPurchase, ClickSubscribed, OpenPage)

 public:
  static constexpr auto kProductKey = "DisableAds";

  /// `purchaseAction` asks the player to pay.
  static void Open(std::function<void()> purchaseAction);
  /// Opens the dialog from outside the store.
  static void ClickNoAdsEntry();

  void ClickPurchase();
  void ClickSubscribed();
  /// Opens one of the legal pages, which count from 0.
  void OpenPage(int number);

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    std::function<void()> purchaseAction;
  };
};

}  // namespace game
