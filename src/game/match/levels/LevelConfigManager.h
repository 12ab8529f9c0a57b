#pragma once

#include <optional>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/match/levels/LevelConfigData.h"

namespace game {

/// Which levels there are. Asks the server once in each run for newer ones, and installs a pack only when all of it has
/// arrived; until then, and without a server, the levels are those that the game came with.
///
/// The levels of a pack form a cycle: after the last one, those of its later part come again and again.
class LevelConfigManager : public MonoSingleton<LevelConfigManager> {
 public:
  static constexpr int LevelCircleStartIndex = 319;

  /// At the start of the game.
  void Init();

  /// Whose place in the cycle it has.
  static int GetMapLevel(int levelId) { return GetMapLevel(levelId, Instance().RealLevelCircleIndex()); }
  static int GetMapLevel(int levelId, int maxLevel);
  /// The last level of the cycle.
  int RealLevelCircleIndex() const;
  /// Where the server names none.
  void SetMaxCycleLevelIndex(int index) { levelCircleIndex_ = index; }
  /// 0 while no pack is installed.
  int LevelVersion() const { return localConfig_ ? localConfig_->config_version : 0; }

  /// The experiment that the installed pack belongs to.
  void SetExp(int exp);

  /// What the installed pack says of a level, as JSON; none where the game's own is played.
  std::optional<std::string> ReadLevel(int mappedLevel) const;
  std::optional<std::string> ReadBonusLevel(int level) const;
  bool NextLevelIsBonusLevel(int level) const { return ReadBonusLevel(level).has_value(); }

  /// Asks the server now.
  void LoadConfig();
  /// What it has answered.
  void InitConfig(const LevelPreConfig& info);

 private:
  void AskAgainLater();
  void TakeLevels(const LevelPreConfig& info);
  void TakeBonus(const std::optional<BonusConfig>& config);
  void SaveConfig() const;

  std::optional<LevelConfigData> localConfig_;
  int levelCircleIndex_ = 1100, retries_ = 0;
  engine::RoutineHandle levels_, bonus_;
};

}  // namespace game
