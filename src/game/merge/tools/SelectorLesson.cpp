/*
 * Decides from one configured list and the saved progress whether the lesson is on, and supplies
 * its items. The lesson ends with the first counted refresh, so callers must pick the needed item
 * before they count.
 */
#include "game/merge/tools/SelectorLesson.h"

#include "engine/base/run/Random.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game::SelectorLesson {
namespace {

using Ids = std::vector<std::string>;
using Keys = SavedValues::Keys;

// Returns an order id, the items to offer, and the value in diamonds that the best item should have.
Ids Plan() {
  return DRCommonConfigHelper::MergeItemMultipleChoice();
}

StatusModel& Status() {
  return ProxyManager::Get<StatusProxy>()->Model();
}

}  // namespace

bool CheckIfNeedShowRefreshGuide() {
  constexpr int kLastVersionWithout = 211;
  // Players whose first version is 211 are still left out; 212 is the first to qualify. The list
  // must be tested for emptiness before front() is read.
  const Ids plan = Plan();
  return UserLTManager::GetActivateVersionInt() > kLastVersionWithout && !plan.empty() &&
         Status().OrderCompleteSave.Any(plan.front()) &&
         Status().CommonKeyValueSave.GetInt(Keys::RefreshP101).value_or(0) < 1;
}

Ids ReplaceMergeItemsInGuide() {
  constexpr size_t kOffered = 3;
  const Ids plan = Plan();
  Ids offer;
  // Drops the order id in front and the value at the end: five entries leave the middle three.
  // Shorter lists are filled up to three items.
  if (plan.size() > 2) offer.assign(plan.begin() + 1, plan.end() - 1);
  while (offer.size() < kOffered) offer.emplace_back("A2_03");
  return offer;
}

std::string PickNeededItem() {
  const Ids plan = Plan();
  const int worth = plan.empty() ? 0 : engine::ParseOr(plan.back(), 0);
  Ids needed = BoardHooks::Instance().NeededItems();
  // Shuffling varies which of several equally close items comes first.
  engine::Random::Instance().Shuffle(needed);
  const DRMergeItem* nearest = ItemRules::FindNearestInPrice(needed, worth);
  return nearest ? nearest->ConfigId : "";
}

void CountRefresh() {
  Status().CommonKeyValueSave.IncreaseSave(Keys::RefreshP101, 1);
}

}  // namespace game::SelectorLesson
