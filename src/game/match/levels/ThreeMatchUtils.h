#pragma once

#include <string>

/// Counts how often each level was played and lost, and leads on to the next level or back home.
namespace game::ThreeMatchUtils {

void OnLevelPlay(int level);
void OnLevelFail(int level);
int GetLevelPlayTimes(int level);
int GetLevelFailTimes(int level);

bool IsBonusLevel(int level);
/// Returns how hard a level is: 0 for normal and bonus levels, 1 for a hard and 2 for a very hard one.
int PositionOf(int level);
/// Returns the level's name for players: its number, or the name of bonus levels.
std::string NameOf(int level, bool isBonus);

/// Call this between a won level and the next one. The pause may show an ad.
void OnGoingToNextLevel(int level);
void BackToMain(bool hasFail);

}  // namespace game::ThreeMatchUtils
