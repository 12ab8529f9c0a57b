#include "game/shop/store/products/Checkout.h"

#include <utility>

#include "engine/base/text/Format.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/StoreSource.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/products/FilmOffers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Paid = TLog::StorePayType;

void Give(const DRMergePurchaseItem& row, std::function<void()> onClose = {}) {
  CompletePurchase(row, PackRewards(row, StoreReasons(row)), std::move(onClose));
}

void BuyWithMoney(const DRMergePurchaseItem& row) {
  const auto bought = [&row](const std::string&) {
    Checkout::Tell(row.ProductKey, Paid::Money, row.Price);
    Give(row);
    EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
  };
  const auto failed = [&row](int code) {
    Checkout::Tell(row.ProductKey, Paid::Money, row.Price, engine::ToText(code));
  };
  IAPManager::Instance().BuyProductID(row.ProductIdAndroid, bought, failed);
}

void BuyWithGems(const DRMergePurchaseItem& row) {
  const int price = static_cast<int>(Shop().GetPrice(row));
  if (!Checkout::PayGems({.gems = price,
                          .scene = DiamondTransferScene::EnergyPack,
                          .from = TLog::StoreShowSourceFrom::IAPProductHelper,
                          .reason = row.ProductKey,
                          .askedFor = "IAPProductHelper"})) {
    return;
  }
  Checkout::Tell(row.ProductKey, Paid::Diamond, engine::ToText(price));
  Give(row);
}

void BuyWithFilm(const DRMergePurchaseItem& row) {
  const char* placement = FilmOffers::PlacementOf(row);
  const auto pay = [&row](std::function<void()> onClose) {
    Checkout::Tell(row.ProductKey, Paid::Ad, "1");
    Give(row, std::move(onClose));
    TLog::ThinkingShopRefresh("ad", "energyModule");
  };
  const auto failed = [=](int code) {
    if (code == RewardedAd::GrantedAnyway) pay([=] { JLAdManager::Instance().ShowBackupAD(placement); });
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = placement, .rewarded = [=] { pay({}); }, .failed = failed});
}

/// By the price types of the table.
constexpr void (*kPayments[])(const DRMergePurchaseItem&) = {nullptr, BuyWithMoney, BuyWithGems, BuyWithFilm};

}  // namespace

void Checkout::Buy(const DRMergePurchaseItem& row) {
  if (row.PriceType > 0 && row.PriceType < std::ssize(kPayments)) kPayments[row.PriceType](row);
}

bool Checkout::PayGems(const GemPrice& price) {
  UseDiamondExtParameters why(price.reason);
  why.scene = price.scene;
  why.OpenFrom = price.from;
  if (User().UseDiamond(price.gems, why)) return true;
  if (auto* store = UIExtension::GetUIForm<MergePurchaseDialog>(UIFormType::MergePurchaseDialog)) {
    using From = TLog::StoreShowSourceFrom;
    store->ScrollToModule(PurchaseModule::Gem, true);
    TLog::StoreShowNew(std::string(price.askedFor) + engine::ToText(TimeUtils::GetTimeStampMilSeconds()),
                       From::NoDiamond,
                       {{"source_from", engine::Format("{0}_{1}+{2}", From::NoDiamond, price.scene, price.reason)}});
  }
  return false;
}

void Checkout::Tell(const std::string& goods, TLog::StorePayType paid, const std::string& price,
                    const std::string& problem) {
  TLog::StorePurchase(goods, static_cast<int>(paid), price, static_cast<int>(StoreSource::Main), problem);
  TLog::ThinkingShopClick(goods, "MergePurchaseDialog", paid);
}

}  // namespace game
