#include "game/shop/store/products/Checkout.h"

#include "engine/base/text/Numbers.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/services/EventManager.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using Paid = TLog::StorePayType;

void Give(const DRMergePurchaseItem& row) {
  RewardDialog::Open(CompletePurchase(row, PackRewards(row, StoreReasons(row))));
}

void BuyWithGems(const DRMergePurchaseItem& row) {
  const int price = static_cast<int>(Shop().GetPrice(row));
  const UseDiamondExtParameters reason{.exParam = row.ProductKey,
                                       .scene = DiamondTransferScene::EnergyPack,
                                       .OpenFrom = TLog::StoreShowSourceFrom::IAPProductHelper};
  if (!User().UseDiamond(price, reason)) return;
  Checkout::Report(row.ProductKey, Paid::Diamond, engine::ToText(price));
  Give(row);
}

void BuyWithAd(const DRMergePurchaseItem& row) {
  JLAdManager::Instance().ShowRewardedAD(
      AdOffers::PlacementOf(row),
      [&row] {
        Checkout::Report(row.ProductKey, Paid::Ad, "1");
        Give(row);
        TLog::ThinkingShopRefresh("ad", "energyModule");
      },
      JLAdManager::kBackupAdFollows);
}

}  // namespace

void Checkout::Buy(const DRMergePurchaseItem& row) {
  switch (row.PriceType) {
    case DRMergePurchaseItem::Money:
      return BuyWithMoney(row, PackRewards(row, StoreReasons(row)), {});
    case DRMergePurchaseItem::Gems:
      return BuyWithGems(row);
    case DRMergePurchaseItem::Ad:
      return BuyWithAd(row);
  }
}

void Checkout::BuyWithMoney(const DRMergePurchaseItem& row, const RewardList& goods, const Seller& seller,
                            const std::function<void()>& paid) {
  const auto bought = [=, &row](const std::string&) {
    Report(row.ProductKey, Paid::Money, row.Price, "", seller);
    RewardDialog::Open(CompletePurchase(row, goods));
    if (paid) paid();
    EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
  };
  const auto failed = [=, &row](int code) {
    Report(row.ProductKey, Paid::Money, row.Price, engine::ToText(code), seller);
  };
  IAPManager::Instance().BuyProductID(row.ProductIdAndroid, {.give = bought, .refused = failed});
}

void Checkout::Report(const std::string& goods, TLog::StorePayType paid, const std::string& price,
                      const std::string& problem, const Seller& seller) {
  TLog::StorePurchase(goods, static_cast<int>(paid), price, static_cast<int>(seller.source), problem);
  if (seller.page) TLog::ThinkingShopClick(goods, seller.page, paid);
}

}  // namespace game
