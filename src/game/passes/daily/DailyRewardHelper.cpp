#include "game/passes/daily/DailyRewardHelper.h"

#include "game/ads/JLAdManager.h"
#include "game/core/utils/DailyCounter.h"

namespace game {
namespace {

DailyCounter Visits() {
  return DailyCounter("DailyRewardCheckOpenMain", true);
}
DailyCounter Offers() {
  return DailyCounter("DailyRewardShowTimes");
}

}  // namespace

bool DailyRewardHelper::CheckShouldShow() {
  constexpr int kFirstVisits = 3;
  const int visits = Visits().Count() - DailyCounter::kFirstDayBaseCount;
  const bool isTooEarly = visits >= 0 && visits < kFirstVisits;
  return JLAdManager::Instance().HasCachedAds(ADType::Reward) && !isTooEarly && !IsReachShowTimesLimit();
}

bool DailyRewardHelper::IsReachShowTimesLimit() {
  return Offers().Count() > 0;
}

void DailyRewardHelper::CheckShouldShowOnMainUIOpen() {
  Visits().Add();
}

void DailyRewardHelper::AddShowTimeCount() {
  Offers().Add();
}

}  // namespace game
