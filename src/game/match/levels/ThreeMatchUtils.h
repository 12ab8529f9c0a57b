#pragma once

#include <string>

/// What is counted of each level, and the ways out of one.
namespace game::ThreeMatchUtils {

void OnLevelPlay(int level);
void OnLevelFail(int level);
int GetLevelPlayTimes(int level);
int GetLevelFailTimes(int level);

bool IsBonusLevel(int level);
/// As players know it: by its number, unless it is a bonus.
std::string NameOf(int level, bool isBonus);

/// The level after a won one comes next: a pause that an ad may fill.
void OnGoingToNextLevel(int level);
void BackToMain(bool hasFail);

}  // namespace game::ThreeMatchUtils
