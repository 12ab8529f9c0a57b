#include "game/shop/store/packs/NoAdsDialog.h"

#include <memory>
#include <utility>

#include "game/ads/JLAdManager.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/player/profile/CoinScenes.h"
#include "game/scenes/Site.h"
#include "game/shop/store/products/Checkout.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr const char* kPages[] = {"/policy/userLicense.html", "/policy/index.html", "/Subscription-Terms.html"};

// Returns what the product gives. Outside the store, analytics records it in another way.
RewardList GoodsOfEntry(const DRMergePurchaseItem& row) {
  GrantReasons reasons = StoreReasons(row);
  reasons.coins = CoinTransferScene::SpecialOffer;
  RewardList goods = PackRewards(row, reasons);
  for (Reward& one : goods) one.exParam = one.RewardType == RewardType::Props ? "NoAds" : "";
  return goods;
}

}  // namespace

void NoAdsDialog::Open(std::function<void()> purchaseAction) {
  UIExtension::OpenUIForm<NoAdsDialog>(std::make_shared<Data>(Data{std::move(purchaseAction)}), true);
}

void NoAdsDialog::ClickNoAdsEntry() {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(kProductKey);
  if (DataTableUtils::IsConfigNull(row, kProductKey)) return;
  Open([row] { Checkout::BuyWithMoney(*row, GoodsOfEntry(*row), {nullptr, StoreSource::NoAdsEntrance}); });
  TLog::StoreImpression(static_cast<int>(StoreSource::NoAdsEntrance));
}

void NoAdsDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr auto kPriceOnce = "61204";
  TLog::ThinkingShowPagePack("NoAdsDialog");
  const bool owned = JLAdManager::NoAds();
  PurchaseButton->SetActive(!owned);
  SubscribedButton->SetActive(owned);
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(kProductKey);
  if (DataTableUtils::IsConfigNull(row, kProductKey)) return;
  if (!owned) Sell(row->ProductIdAndroid);
  Price->SetText("$" + LocalText(kPriceOnce, row->Price));
  const RewardList rewards = PackRewards(*row, StoreReasons(*row));
  UIExtension::ResumeChildren(
      static_cast<int>(rewards.size()), RewardItem->Object(), *Rewards,
      [&](int i, engine::SceneObject& cell) { cell.Get<MergePurchaseItem>()->SetData(rewards[i]); });
}

void NoAdsDialog::ClickPurchase() {
  if (!Opened() || !TryClaim()) return;
  const auto data = UserData().Object<Data>();
  if (data && data->purchaseAction) data->purchaseAction();
  Close(true);
}

void NoAdsDialog::ClickSubscribed() {
  UIManager::Toast(LocalText("62010"));
}

void NoAdsDialog::OpenPage(int number) {
  Site::Open(kPages[number]);
}

}  // namespace game
