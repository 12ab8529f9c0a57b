#pragma once

#include <string>

#include "engine/store/Preferences.h"

/// The player's progress in the three-match levels, and some small values that belong to it. Levels are numbered from 1
/// and never end.
namespace game::PuzzleMatchManager {

/// Call this at the start of the game.
void Init();

/// Returns the level that the player plays next.
int CurrentLevel();
/// Ignores levels below 1.
void SetCurrentLevel(int level);
/// Returns the last level that was won, or 0 for none.
int MaxCrossLevel();

/// Returns the level that was selected last. Features unlock by this number, so that none appears during a level.
int LastSelectedLevel();
void SelectLevel(int level);
/// Selects the current level.
void InitLevelData();

/// Returns how often the current level was restarted in this run.
int LevelGoalRestartCnt();
void CountRestart();
/// Adds losses to those of the current level, and returns the new total.
int GetLevelCurrentFailTimes(int newTimes);

/// Returns the day on which the game was first opened, such as "2024-05-31".
std::string FirstOpenDate();

/// A number that is saved across runs.
struct SavedNumber {
  const char* key;
  int Get() const { return engine::Preferences::Instance().GetInt(key); }
  void Set(int value) const { engine::Preferences::Instance().SetInt(key, value); }
  void Add(int count) const { Set(Get() + count); }
};
inline constexpr SavedNumber HavePlayLevel8{"played_level8"}, HavePlayLevel10{"played_level10"},
    HavePlayLevel13{"HavePlayLevel13"}, HaveShowDialogInLevel13{"HaveShowDialogInLevel13"},
    UseBoosterCount{"use_booster_cnt"}, PassBonusLevelCount{"pass_bonus_count"},
    NoRepeatMaxCrossLevel{"no_repeat_max_cross_level"};

}  // namespace game::PuzzleMatchManager
