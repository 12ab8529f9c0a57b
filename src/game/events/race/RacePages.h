#pragma once

#include <vector>

namespace game {

/// What the start dialog of the coin race is opened with.
enum class RaceStart { First, NextRound };
enum class RaceFinish { WellDone, TimeIsOver };
/// What the last dialog shows: by then the next race may have begun.
struct RaceResults {
  RaceFinish how = RaceFinish::TimeIsOver;
  std::vector<int> ranks;  ///< for each round; 0 where the player did not come in
};

/// The player taps on the race, at home or beside the guests.
void OpenRace();
/// He has got the prize of a round: to the next one, or to the end.
void OpenAfterRound();
void OpenRaceFinish(RaceFinish how);

}  // namespace game
