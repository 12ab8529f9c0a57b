#pragma once

#include <cstdint>
#include <string>

#include "game/core/utils/TimeUtils.h"
#include "game/match/MatchKinds.h"

/// Counts the player's boosters for three-match levels.
namespace game::BoosterHelper {

/// Adds or removes boosters, and returns the new count, which is never below 0. `source` is for analytics.
int AddAmount(CandyBoosterType booster, int amount, const std::string& source, bool notify = true, int diamonds = 0);
/// Uses a booster in a level. While the booster is free, the player keeps their own.
void Use(CandyBoosterType booster, const std::string& source);
/// Returns the player's number of boosters, or 1 while the booster is free.
int GetBoosterCount(CandyBoosterType booster);
/// Returns the number of the booster that the player has most of, or -999 without any.
int GetMostCountBoosterType();

/// Makes the booster free for that many seconds, added to any that are left.
void AddTimelimitBoardBooster(CandyBoosterType booster, int seconds);
/// Returns for how many more seconds the booster is free.
int64_t GetTimelimitBoardBooster(CandyBoosterType booster);
/// Returns the Unix time until which the booster is or was free, or 0 if it never was.
sys_seconds GetTimelimitBoardBoosterTime(CandyBoosterType booster);

/// Returns whether the player has come far enough to take boosters along into a level.
bool IsUnlockBoardBooster();
/// Returns whether the booster comes along into the next level: because it is free, or because the player chose it.
bool IsUsingBoardBooster(CandyBoosterType booster);
void SetBoardBoosterIsUsing(CandyBoosterType booster, bool isUsing);

}  // namespace game::BoosterHelper
