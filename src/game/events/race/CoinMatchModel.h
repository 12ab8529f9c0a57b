#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/events/state/ActivityStages.h"

/// What is saved of the coin race.
namespace game {

/// The player, who is the first in the list, or one of his rivals.
struct CoinMatchCharacter {
  FIELDS((int, Index), (bool, IsPlayer), (int, Point),  // the step that his coins reach, 0 to 10
         (int, LastPoint),                              // where he was last seen
         (int, Coin),                                   // of this round
         (int, RoundCurrentRank),                       // his place as things stand
         (int, RoundFinalRank),                         // that at which he came in; 0 until then
         (int, PlayerAddCoin),                          // what the player earned since this rival last did
         (int64_t, CoinChanceTime))                     // Unix seconds: when he last earned something
};

struct CoinMatchModel {
  FIELDS((bool, IsGuide),                                                      // the player has set off
         (int64_t, OpenTime),                                                  // Unix seconds
         (int, CurrentRound), (bool, CurrentRoundIsOpen), (int, RoundFinish),  // how many have come in
         (bool, IsHasReward),                                                  // a round is over, and its prize waits
         (std::vector<int>, AllRoundRank), (std::vector<CoinMatchCharacter>, AllCharactersData),
         (int64_t, StartTimeStamp), (ActivityStages, ActivityStageState), (int, Id), (std::string, EndedRun),
         (int64_t, EndedAt),        // the last run as it was: the clock may have been wrong
         (std::string, RunBefore))  // the same while another one is on
};

}  // namespace game
