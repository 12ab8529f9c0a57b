#pragma once

#include <cstdint>
#include <string>

#include "game/match/MatchKinds.h"

/// How many boosters for three-match levels the player has.
namespace game::BoosterHelper {

/// Gives or takes some, never more than there are, and returns how many there are now. `source` is for the records.
int AddAmount(CandyBoosterType booster, int amount, const std::string& source, bool notify = true, int diamonds = 0);
/// One goes in a level; none of the player's own while it comes along for nothing.
void Use(CandyBoosterType booster, const std::string& source);
/// One that comes along for nothing counts as one.
int GetBoosterCount(CandyBoosterType booster);

/// It comes along for nothing for so many seconds, or for longer.
void AddTimelimitBoardBooster(CandyBoosterType booster, int seconds);
/// So many seconds are left of that.
int64_t GetTimelimitBoardBooster(CandyBoosterType booster);

/// The levels have become hard enough for those that are taken along.
bool IsUnlockBoardBooster();
/// The player wants it to come along: it does by itself where it costs nothing.
bool IsUsingBoardBooster(CandyBoosterType booster);
void SetBoardBoosterIsUsing(CandyBoosterType booster, bool isUsing);

}  // namespace game::BoosterHelper
