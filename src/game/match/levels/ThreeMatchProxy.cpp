#include "game/match/levels/ThreeMatchProxy.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/Random.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"

namespace game {
namespace {

constexpr struct {
  CandyBoosterType type;
  bool ThreeMatchLevelModel::*got;
} kGivenAway[] = {
    {CandyBoosterType::Lollipop, &ThreeMatchLevelModel::hasGotFreeLollipop},
    {CandyBoosterType::Bomb, &ThreeMatchLevelModel::hasGotFreeBomb},
    {CandyBoosterType::Switch, &ThreeMatchLevelModel::hasGotFreeSwitch},
    {CandyBoosterType::ColorBomb, &ThreeMatchLevelModel::hasGotFreeColorBomb},
};

// Returns nullptr if no level gives that booster.
bool* FlagOf(ThreeMatchLevelModel& level, CandyBoosterType type) {
  const auto* found = std::find_if(std::begin(kGivenAway), std::end(kGivenAway),
                                   [type](const auto& free) { return free.type == type; });
  return found == std::end(kGivenAway) ? nullptr : &(level.*found->got);
}

template <size_t count>
int OneOf(const int (&amounts)[count]) {
  return amounts[engine::Random::Instance().Range(0, static_cast<int>(count))];
}

int CoinsFor(int level) {
  constexpr int kAny[] = {100, 150, 200}, kByPosition[] = {0, 100, 150};
  if (ABTestHelper::Instance().ExtraCoinExp() < 1) return OneOf(kAny);
  const int position = LevelStrategyManager::GetPosition(LevelConfigManager::GetMapLevel(level));
  return kByPosition[std::clamp(position, 0, static_cast<int>(std::size(kByPosition)) - 1)];
}

}  // namespace

ThreeMatchLevelModel& ThreeMatchProxy::GetOrCreateLevel(int level) {
  auto& levels = Model().levelList;
  const auto found =
      std::find_if(levels.begin(), levels.end(), [level](const auto& record) { return record.level == level; });
  if (found != levels.end()) return *found;
  levels.push_back({.level = level});
  Save();
  return levels.back();
}

bool ThreeMatchProxy::HasGotFreeBooster(int level, CandyBoosterType type) {
  const bool* got = FlagOf(GetOrCreateLevel(level), type);
  return got && *got;
}

void ThreeMatchProxy::GotFreeBooster(int level, CandyBoosterType type) {
  if (bool* got = FlagOf(GetOrCreateLevel(level), type)) *got = true;
  Save();
}

void ThreeMatchProxy::GotFreeExtraStep(int level) {
  GetOrCreateLevel(level).hasGotFreeExtraStep = true;
  Save();
}

void ThreeMatchProxy::SetUserLayer(int layer) {
  int& lowest = Model().useMaxrLayer;
  Model().userLayer = layer;
  if (layer != 0 && (lowest == 0 || lowest >= layer)) lowest = layer;
  Save();
}

const HardLevelReward& ThreeMatchProxy::UpdateHardLevelDataAndGet(int level) {
  constexpr int kDiamonds[] = {40, 45, 50};
  auto& reward = Model().hardLevelReward;
  if (!reward) reward.emplace();
  if (reward->hardLevel != level) {
    reward->hardLevel = level;
    reward->hardLevelCoinReward = CoinsFor(level);
    reward->hardLevelDiamondReward = OneOf(kDiamonds);
    Save();
  }
  return *reward;
}

void ThreeMatchProxy::SetHardLevelRewardHasFreeGot() {
  auto& reward = Model().hardLevelReward;
  if (!reward) return;
  reward->hasFreeGot = true;
  Save();
}

}  // namespace game
