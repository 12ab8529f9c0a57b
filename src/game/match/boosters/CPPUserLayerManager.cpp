#include "game/match/boosters/CPPUserLayerManager.h"

#include <iterator>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/AttributionManager.h"

namespace game {
namespace {

// Returns the experiment group of these players, and 0 for all others.
int Group() {
  return AttributionManager::Instance().FromCppCampaign() ? ABTestHelper::Instance().CppUserLayer() : 0;
}

}  // namespace

bool CPPUserLayerManager::DiamondExchange() {
  return Group() > ABTestHelper::Ref;
}

int CPPUserLayerManager::GetCandyBoosterPrice(CandyBoosterType type) {
  // One row per booster, in the order of CandyBoosterType, and one column per group
  constexpr int kPrices[][4] = {
      {0, 400, 1500, 400},  {0, 600, 1800, 600},  {0, 400, 1500, 400},  {0, 900, 2700, 900},  {0, 200, 800, 200},
      {300, 300, 300, 300}, {300, 300, 300, 300}, {500, 500, 500, 500}, {600, 600, 600, 600},
  };
  const auto booster = static_cast<size_t>(type);
  const int group = Group();
  const bool known = group >= 0 && group < static_cast<int>(std::size(kPrices[0]));
  return booster < std::size(kPrices) ? kPrices[booster][known ? group : 0] : 0;
}

}  // namespace game
