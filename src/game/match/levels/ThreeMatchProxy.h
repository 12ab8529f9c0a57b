#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "game/match/MatchKinds.h"
#include "game/match/levels/LevelConfigData.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The free boosters that a level has already given.
struct ThreeMatchLevelModel {
  FIELDS((int, level), (bool, hasGotFreeLollipop), (bool, hasGotFreeBomb), (bool, hasGotFreeSwitch),
         (bool, hasGotFreeColorBomb), (bool, hasGotFreeExtraStep))
};

/// The reward of a hard level.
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
         (std::vector<CandyBoosterType>, paidHelp))                       // kept until a level begins
};

/// The saved data of the three-match levels. If you change the model directly, call Save() afterwards.
class ThreeMatchProxy : public ModelProxy<ThreeMatchModel> {
 public:
  static constexpr const char* kName = "ThreeMatchProxy";
  ThreeMatchProxy() : ModelProxy(kName) {}

  /// Returns the record of a level, and creates it if there is none.
  ThreeMatchLevelModel& GetOrCreateLevel(int level);
  /// Returns whether the level has already given that booster. Always false for boosters that no level gives.
  bool HasGotFreeBooster(int level, CandyBoosterType type);
  void GotFreeBooster(int level, CandyBoosterType type);
  bool HasGotFreeExtraStep(int level) { return GetOrCreateLevel(level).hasGotFreeExtraStep; }
  void GotFreeExtraStep(int level);

  // Each of these sets a part of the model and saves it
  void SetLevelDynamicStrategy(std::optional<LevelDynamicStrategyData> data) {
    Set(&ThreeMatchModel::levelDynamicStrategy, std::move(data));
  }
  void SetUserPower(int userPower) { Set(&ThreeMatchModel::userPower, userPower); }
  void SetUserPowerV3(int userPower) { Set(&ThreeMatchModel::userPowerV3, userPower); }
  void SetLevelStrategyPredictData(std::optional<LevelStrategyPredictData> data) {
    Set(&ThreeMatchModel::levelStrategyPredictData, std::move(data));
  }
  void SetLevelStrategyResult(std::optional<LevelStrategyResult> result) {
    Set(&ThreeMatchModel::levelStrategyResult, std::move(result));
  }
  void SetBonusLevelId(int id) { Set(&ThreeMatchModel::bonusLevelId, id); }
  void SetBonusConfig(std::optional<BonusConfig> bonusConfig) {
    Set(&ThreeMatchModel::bonusConfig, std::move(bonusConfig));
  }
  void SetUserLayer(int layer);

  /// Returns the reward of a hard level, which is drawn only once.
  const HardLevelReward& UpdateHardLevelDataAndGet(int level);
  void SetHardLevelRewardHasFreeGot();

 private:
  template <class Value>
  void Set(Value ThreeMatchModel::*part, Value value) {
    Model().*part = std::move(value);
    Save();
  }
};

inline ThreeMatchProxy& ThreeMatch() {
  return *ProxyManager::Get<ThreeMatchProxy>();
}

}  // namespace game
