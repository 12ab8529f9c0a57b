#pragma once

#include <optional>
#include <vector>

#include "game/match/MatchKinds.h"
#include "game/match/levels/LevelConfigData.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// What a level has already given for nothing.
struct ThreeMatchLevelModel {
  FIELDS((int, level), (bool, hasGotFreeLollipop), (bool, hasGotFreeBomb), (bool, hasGotFreeSwitch),
         (bool, hasGotFreeColorBomb), (bool, hasGotFreeExtraStep))
};

/// What a hard level gives.
struct HardLevelReward {
  FIELDS((int, hardLevel), (int, hardLevelCoinReward), (int, hardLevelDiamondReward), (bool, hasFreeGot))
};

struct ThreeMatchModel {
  FIELDS((std::vector<ThreeMatchLevelModel>, levelList),
         (std::optional<LevelDynamicStrategyData>, levelDynamicStrategy),
         (int, userPower, -1),  // below 0 before the first strategy
         (int, userPowerV3, -1), (int, userLayer), (std::optional<HardLevelReward>, hardLevelReward),
         (std::optional<LevelStrategyPredictData>, levelStrategyPredictData),
         (std::optional<LevelStrategyResult>, levelStrategyResult), (int, bonusLevelId, -1),
         (std::optional<BonusConfig>, bonusConfig), (int, useMaxrLayer),  // the lowest that was ever set
         (std::vector<CandyBoosterType>, paidHelp))                       // until a level has begun with it
};

/// What is saved of the three-match levels. Who changes the model directly saves it.
class ThreeMatchProxy : public ModelProxy<ThreeMatchModel> {
 public:
  static constexpr const char* kName = "ThreeMatchProxy";
  ThreeMatchProxy() : ModelProxy(kName) {}

  /// Whoever asks for a level makes its record.
  ThreeMatchLevelModel& GetOrCreateLevel(int level);
  /// Never for those that no level gives away.
  bool HasGotFreeBooster(int level, CandyBoosterType type);
  void GotFreeBooster(int level, CandyBoosterType type);
  bool HasGotFreeExtraStep(int level) { return GetOrCreateLevel(level).hasGotFreeExtraStep; }
  void GotFreeExtraStep(int level);

  void SetUserLayer(int layer);

  /// Drawn once for each level.
  const HardLevelReward& UpdateHardLevelDataAndGet(int level);
  void SetHardLevelRewardHasFreeGot();
};

inline ThreeMatchProxy& ThreeMatch() {
  return *ProxyManager::Get<ThreeMatchProxy>();
}

}  // namespace game
