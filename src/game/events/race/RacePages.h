#pragma once

#include <vector>

namespace game {

/// Tells the start dialog of the coin race what it invites to.
enum class RaceStart { First, NextRound };
enum class RaceFinish { WellDone, TimeIsOver };
/// What the last dialog shows. This is a copy, because the next race may have begun by then.
struct RaceResults {
  RaceFinish how = RaceFinish::TimeIsOver;
  std::vector<int> ranks;  ///< place in each round; 0 if the player did not finish it
};

/// Called when the player taps the race at home or beside the guests. Opens the page that fits its state.
void OpenRace();
/// Called when the player has received the prize of a round. Leads to the next round or to the end of the race.
void OpenAfterRound();
/// Waits for its turn if `queued`, at the front of the queue.
void OpenRaceFinish(RaceFinish how, bool queued = true);

}  // namespace game
