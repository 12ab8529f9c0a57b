#include "game/shop/store/offers/DailyOffersModule.h"

#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/MergeTipDialog.h"

namespace game {
namespace {

constexpr int kNewOffersPrice = 10;

bool RefreshCostsGems() {
  return ABTestHelper::Instance().Game140();
}

bool GetNewOffers(const char* paidWith) {
  if (!DailyOffers::OnDailyOfferAdRewarded()) return false;
  TLog::ThinkingShopRefresh(paidWith, "DailyOffer");
  EventManager::Instance().NotifyEvent(EventId::PurchaseGranted);
  return true;
}

void CountManualRefresh() {
  ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave.IncreaseSave(SavedValues::Keys::DailyOfferRefreshByHand,
                                                                            1);
}

// Renews the offers before the gems are taken, so that the player pays nothing if there are no new ones.
void BuyNewOffers() {
  const bool canPay = User().Model().DiamondCount >= kNewOffersPrice;
  if (canPay && !GetNewOffers("diamond")) return;
  const UseDiamondExtParameters reason{.exParam = "DailyOfferRefresh",
                                       .scene = DiamondTransferScene::DailyOffer,
                                       .OpenFrom = TLog::StoreShowSourceFrom::DailyOfferRefresh};
  if (User().UseDiamond(kNewOffersPrice, reason)) CountManualRefresh();
}

void WatchAdForNewOffers() {
  const auto get = [] { return GetNewOffers("ad"); };
  const auto getForAd = [get] {
    if (get()) CountManualRefresh();
  };
  JLAdManager::Instance().ShowRewardedAD(
      {.placement = AdsTuKey::kDailyoffersRefresh, .rewarded = getForAd, .rewardedWithoutAd = get});
}

}  // namespace

void DailyOffersModule::Refresh() {
  ShowOffers();
  ShowRefreshButton();
}

void DailyOffersModule::ShowOffers() {
  const std::vector<DailyOffer>& offers = DailyOffers::RefreshDailyOffersItem();
  UIExtension::ResumeChildren(
      static_cast<int>(offers.size()), DailyOffer_->Object(), *DailyOffers,
      [&](int i, engine::SceneObject& row) { row.Get<DailyOfferHelper>()->Refresh(offers[i]); });
  DailyOffersCountDown->SetText(TimeUtils::FormatActivityTime(DailyOffers::GetDailyOffersRefreshLeftSeconds()));
}

void DailyOffersModule::ShowRefreshButton() {
  const int64_t wait = DailyOffers::GetDailyOffersAdCountDown();
  const bool byAd = wait <= 0 && !RefreshCostsGems();
  if (byAd) AdOffers::Report(AdsTuKey::kDailyoffersRefresh);
  DailyOffersAdBtn->SetActive(byAd);
  DailyOffersDiamondBtn->SetActive(wait <= 0 && RefreshCostsGems());
  DailyOffersCountDownBtn->Object().SetActive(wait > 0);
  DailyOffersCountDownBtn->Show(TimeUtils::FormatActivityTime(wait));
  DailyOffersText->SetText(LocalText(RefreshCostsGems() ? "61255" : "61231"));
}

void DailyOffersModule::ClickDailyOfferInfo() {
  MergeTipDialog::Open(LocalText("61229"), LocalText(RefreshCostsGems() ? "62004" : "62005"));
}

void DailyOffersModule::ClickRefreshDailyOffer() {
  if (DailyOffers::GetDailyOffersAdCountDown() > 0) return;
  RefreshCostsGems() ? BuyNewOffers() : WatchAdForNewOffers();
}

}  // namespace game
