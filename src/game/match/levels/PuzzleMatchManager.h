#pragma once

#include <string>

#include "engine/store/Preferences.h"

/// How far the player has come in the three-match levels, and small things to remember of them. Levels count from 1 and
/// never end.
namespace game::PuzzleMatchManager {

/// At the start of the game.
void Init();

/// That the player plays next.
int CurrentLevel();
/// Below 1 nothing changes.
void SetCurrentLevel(int level);
/// The last one that was won; 0 for none.
int MaxCrossLevel();

/// The one that the player chose last: what it opens holds from the next level on, not in the middle of one.
int LastSelectedLevel();
void SelectLevel(int level);
/// The current level is chosen.
void InitLevelData();

/// How often the present level was begun again since it became the present one.
int LevelGoalRestartCnt();
void CountRestart();
/// Adds them to those of the current level, and says how many there are now.
int GetLevelCurrentFailTimes(int newTimes);

/// "2024-05-31"
std::string FirstOpenDate();

/// A number that outlives the run.
struct Remembered {
  const char* key;
  int Get() const { return engine::Preferences::Instance().GetInt(key); }
  void Set(int value) const { engine::Preferences::Instance().SetInt(key, value); }
  void Add(int count) const { Set(Get() + count); }
};
inline constexpr Remembered HavePlayLevel8{"played_level8"}, HavePlayLevel10{"played_level10"},
    HavePlayLevel13{"HavePlayLevel13"}, HaveShowDialogInLevel13{"HaveShowDialogInLevel13"},
    UseBoosterCount{"use_booster_cnt"}, PassBonusLevelCount{"pass_bonus_count"},
    NoRepeatMaxCrossLevel{"no_repeat_max_cross_level"};

}  // namespace game::PuzzleMatchManager
