#include "game/match/boosters/CPPUserLayerManager.h"

#include <iterator>

#include "engine/store/Settings.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/core/net/ServerTime.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

constexpr auto kExchanges = "kCombinationExchangeNum", kExchangedAt = "kUseCombinationTiemStamp";

// Returns the experiment group of these players, and 0 for all others.
int Group() {
  return AttributionManager::Instance().FromCppCampaign() ? ABTestHelper::Instance().CppUserLayer() : 0;
}

}  // namespace

bool CPPUserLayerManager::DiamondExchange() {
  return Group() > ABTestHelper::Ref;
}

bool CPPUserLayerManager::HasBottomBooster() {
  return Group() == ABTestHelper::Exp1 || Group() == ABTestHelper::Exp3;
}

bool CPPUserLayerManager::HasMultiBottomBooster() {
  return Group() == ABTestHelper::Exp2;
}

bool CPPUserLayerManager::HasBoardBooster() {
  return Group() == ABTestHelper::Exp3;
}

int CPPUserLayerManager::CombinationExchangeNum() {
  engine::Settings& settings = engine::Settings::Instance();
  const auto changed = engine::ParseOr(settings.GetString(kExchangedAt), sys_seconds());
  const auto now = ServerTime::Instance().GetServerTimeStamp();
  const bool isOld = changed > TimeUtils::kNever && now &&
                     !TimeUtils::IsSameDay(TimeUtils::ToLocal(changed), TimeUtils::ToLocal(*now));
  if (isOld) settings.SetInt(kExchanges, 0);
  return settings.GetInt(kExchanges);
}

void CPPUserLayerManager::SetCombinationExchangeNum(int count) {
  const auto now = ServerTime::Instance().GetServerTimeStamp();
  if (now) engine::Settings::Instance().SetString(kExchangedAt, engine::ToText(*now));
  engine::Settings::Instance().SetInt(kExchanges, count);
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
