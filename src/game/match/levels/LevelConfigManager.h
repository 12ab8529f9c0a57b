#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/match/levels/LevelConfigData.h"

namespace game {

/// Provides the levels. Once in each run, it asks the server for newer ones. A pack is installed only when it has
/// arrived completely. Until then, and without a server, the game's own levels are played.
///
/// The levels of a pack form a cycle: after the last one, its later levels are repeated again and again.
class LevelConfigManager : public MonoSingleton<LevelConfigManager> {
 public:
  static constexpr int LevelCircleStartIndex = 319;

  /// Call this at the start of the game.
  void Init();

  /// Returns the level of the cycle that is played as `levelId`.
  static int GetMapLevel(int levelId) { return GetMapLevel(levelId, Instance().RealLevelCircleIndex()); }
  static int GetMapLevel(int levelId, int maxLevel);
  /// Returns the last level of the cycle.
  int RealLevelCircleIndex() const;
  /// Returns the same as text.
  std::string GetLevelCircleIndex() const { return std::to_string(RealLevelCircleIndex()); }
  /// Sets the last level of the cycle, in case the server doesn't name it.
  void SetMaxCycleLevelIndex(int index) { levelCircleIndex_ = index; }
  /// Returns 0 while no pack is installed.
  int LevelVersion() const { return localConfig_ ? localConfig_->config_version : 0; }

  /// Sets the experiment that the installed pack belongs to.
  void SetExp(int exp);

  /// Returns a level of the installed pack as JSON, or nothing if the game's own level is to be played.
  std::optional<std::string> ReadLevel(int mappedLevel) const;
  std::optional<std::string> ReadBonusLevel(int level) const;
  bool NextLevelIsBonusLevel(int level) const { return ReadBonusLevel(level).has_value(); }

  /// For developers: packs a folder of levels as the server offers them, and notes the checksum of the pack.
  static void ZipLevelConfig(const std::filesystem::path& folder);

  /// Asks the server now.
  void LoadConfig();
  /// Applies the server's answer.
  void InitConfig(const LevelPreConfig& info);

 private:
  void RetryLater();
  void UpdateLevels(const LevelPreConfig& info);
  void UpdateBonusLevels(const std::optional<BonusConfig>& config);
  void SaveConfig() const;

  std::optional<LevelConfigData> localConfig_;
  int levelCircleIndex_ = 1100, retries_ = 0;
  engine::RoutineHandle levels_, bonus_;
};

}  // namespace game
