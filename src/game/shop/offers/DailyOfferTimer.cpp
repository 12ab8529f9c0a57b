#include "game/shop/offers/DailyOfferTimer.h"

#include <string>
#include <vector>

#include "engine/store/Preferences.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/offers/DailyOffers.h"

namespace game {
namespace {

constexpr const char *kAnnounces = "do_auto_refresh", *kRenewed = "do_auto_refresh_succeed";

}  // namespace

bool DailyOfferTimer::IsDailyOfferOpen() {
  constexpr int kLevelBefore209 = 6, kLevelBefore212 = 10;
  const int version = UserLTManager::GetActivateVersionInt(), level = User().MergeLevel();
  if (version < 209) return level >= kLevelBefore209;
  if (version < 212) return level >= kLevelBefore212;
  const std::vector<std::string> guideOrder = DRCommonConfigHelper::GetDailyOfferGuideOrder();
  if (guideOrder.empty()) return level >= DRCommonConfigHelper::DailyOfferOpenLevel();
  return ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Any(guideOrder.front());
}

void DailyOfferTimer::StartTimer() {
  DestroyInstance();
  Instance().CheckDailyOffer();
}

void DailyOfferTimer::OnFrame(float) {
  constexpr int kFramesBetween = 600;
  if (++frames_ % kFramesBetween == 0) CheckDailyOffer();
}

bool DailyOfferTimer::HasNewOffers() {
  const engine::Preferences& preferences = engine::Preferences::Instance();
  return preferences.GetInt(kAnnounces) > 0 && preferences.GetInt(kRenewed) > 0;
}

void DailyOfferTimer::MarkNewOffersSeen() {
  for (const char* one : {kAnnounces, kRenewed}) engine::Preferences::Instance().SetInt(one, 0);
}

// From a certain level on, new offers are announced, except the first time.
void DailyOfferTimer::CheckDailyOffer() {
  constexpr int kLevelOfNotices = 15;
  constexpr auto kKnowsOffers = "auto_refresh_notify";
  if (!IsDailyOfferOpen() || DailyOffers::GetDailyOffersRefreshLeftSeconds() > 0) return;
  DailyOffers::RefreshDailyOffersItem();
  if (User().MergeLevel() >= kLevelOfNotices) {
    engine::Preferences& preferences = engine::Preferences::Instance();
    if (!preferences.HasKey(kKnowsOffers)) return preferences.SetInt(kKnowsOffers, 0);  // only that it exists matters
    preferences.SetInt(kAnnounces, 1);
  }
  if (HasNewOffers()) EventManager::Instance().NotifyEvent(EventId::DailyOffersRefreshed);
}

}  // namespace game
