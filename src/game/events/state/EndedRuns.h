#pragma once

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

#include "game/events/calendar/ActivityManager.h"

/// The runs of an event, and how they survive a wrong clock.
///
/// A *run* is one occurrence of an event, such as Snow Day from this Friday to Monday. The calendar gives each run its
/// own Id. An event's Model is the record of the current run: the player's level, their board and so on.
///
/// When a run ends, its record moves to the list EndedRuns. If the run ended only because the computer's clock was
/// wrong, the calendar starts it again later. Then its record moves back, and the player finds everything as they left
/// it.
///
/// The rewards that the player had left can be claimed as long as the run is in the list. Once they are, an event with
/// a board drops the record, and the run would start over. The coin race keeps it and would go on with the next round.
namespace game {

/// Returns the ended run to resume when the calendar starts run `id` of `event`, or end() if a new run begins.
template <class Run>
auto FindRunToResume(std::vector<Run>& ended, std::string_view event, int id) {
  return std::find_if(ended.begin(), ended.end(), [&](const Run& run) {
    return run.Id == id && ActivityManager::Instance().IsRunning(event, id, run.StartTimeStamp);
  });
}

/// Adds `run` to the ended ones. Only the last few are kept, and those with unclaimed rewards.
template <class Run>
void KeepEndedRun(std::vector<Run>& ended, Run run) {
  constexpr size_t kMax = 10;
  run.EndedRuns.clear();  // the list stays with the current run
  ended.push_back(std::move(run));
  const auto oldest = std::find_if(ended.begin(), ended.end(), [](const Run& one) { return !one.HasRewards(); });
  if (ended.size() > kMax && oldest != ended.end()) ended.erase(oldest);
}

}  // namespace game
