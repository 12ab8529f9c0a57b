#include "game/shop/grants/PurchaseGuideHelper.h"

#include "game/analytics/records/Facts.h"
#include "game/core/utils/DailyCounter.h"
#include "game/player/net/RemoteConfigManager.h"

namespace game {
namespace {

constexpr const char* kShown = "PurchaseGuideShowTimes";

}  // namespace

bool PurchaseGuideHelper::CheckShouldShowOnMainUIOpen() {
  constexpr int kFirstLevel = 14;
  DailyCounter opened("PurchaseGuideCheckOpen");
  const bool shows = opened.Count() == 0 && Facts::Instance().Number("match_level") >= kFirstLevel;
  opened.Add();
  return shows;
}

bool PurchaseGuideHelper::IsReachShowTimesLimit() {
  return DailyCounter(kShown).Count() >= RemoteConfigManager::PurchaseGuideLimit();
}

void PurchaseGuideHelper::AddShowTimeCount() {
  DailyCounter(kShown).Add();
}

}  // namespace game
