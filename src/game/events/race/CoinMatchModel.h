#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/events/state/ActivityStages.h"

/// The saved state of the coin race.
namespace game {

/// The player, who is first in the list, or one of the rivals.
struct CoinMatchCharacter {
  FIELDS((int, Index), (bool, IsPlayer), (int, Point),  // the step that the coins reach, 0 to 10
         (int, LastPoint),                              // the step on which the player last saw this racer
         (int, Coin),                                   // earned in this round
         (int, RoundCurrentRank),                       // current place in this round
         (int, RoundFinalRank),                         // place at the finish; 0 until then
         (int, PlayerAddCoin),                          // what the player earned since this rival last did
         (sys_seconds, CoinChanceTime))                 // of the last earnings
};

/// The current race, or the results of the last one. It also holds the races that have ended: see EndedRuns.h.
struct CoinMatchModel {
  FIELDS((bool, IsGuide),                                                      // the player has joined the race
         (sys_seconds, OpenTime),                                              // when the race began
         (int, CurrentRound), (bool, CurrentRoundIsOpen), (int, RoundFinish),  // racers at the finish
         (bool, IsHasReward),                                                  // a finished round's prize is waiting
         (std::vector<int>, AllRoundRank), (std::vector<CoinMatchCharacter>, AllCharactersData),
         (sys_seconds, StartTimeStamp), (ActivityStages, ActivityStageState), (int, Id),
         (std::vector<CoinMatchModel>, EndedRuns))

  bool HasRewards() const { return IsHasReward; }
};

}  // namespace game
