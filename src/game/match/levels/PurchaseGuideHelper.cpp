#include "game/match/levels/PurchaseGuideHelper.h"

#include "game/core/net/RemoteConfigManager.h"
#include "game/core/utils/DailyCounter.h"
#include "game/match/levels/PuzzleMatchManager.h"

namespace game {
namespace {

constexpr auto kAsked = "PurchaseGuideCheckOpen", kShown = "PurchaseGuideShowTimes",
               kBackFromMatch = "PurchaseGuideBackFrom3Match";

}  // namespace

bool PurchaseGuideHelper::CheckShouldShowOnMainUIOpen() {
  constexpr int kFromLevel = 14;
  DailyCounter asked(kAsked, true);
  const bool show = asked.Count() == 0 && PuzzleMatchManager::CurrentLevel() >= kFromLevel;
  asked.Add();
  return show;
}

bool PurchaseGuideHelper::IsReachShowTimesLimit() {
  return DailyCounter(kShown).Count() >= RemoteConfigManager::PurchaseGuideLimit();
}

void PurchaseGuideHelper::AddShowTimeCount() {
  DailyCounter(kShown).Add();
}

void PurchaseGuideHelper::AddBackFrom3MatchCount() {
  DailyCounter(kBackFromMatch).Add();
}

}  // namespace game
