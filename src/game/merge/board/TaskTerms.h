#pragma once

#include <string>
#include <vector>

#include "game/data/rows/StoryRows.h"

/// What tasks, merge levels and chapters cost this player and give him. Some columns are for a group of players: what
/// has a function here is never read from its column.
namespace game::TaskTerms {

/// In coins. Players in some countries pay less once they have done a certain task.
int GetUnlockCost(const DRTaskList& task);
/// Things that the task uses up, with their counts at the same places. Most tasks need none.
struct Cost {
  std::vector<std::string> ids, counts;
};
Cost GetOtherCost(const DRTaskList& task);
/// One of those things. Its id is empty where a task needs none.
struct NeededThing {
  std::string id;
  int held = 0, needed = 0;
  bool IsMissing() const { return held < needed; }
};
/// The first of which the player has too few, else the last.
NeededThing ThingToFind(const DRTaskList& task);
/// So many open tasks are offered at a time: the first ones.
constexpr size_t kOffered = 2;
/// The first offered one that could be paid now; none.
const DRTaskList* PayableTask();
inline bool CanPayTask() {
  return PayableTask() != nullptr;
}

struct TaskReward {
  std::vector<std::string> ids, counts;  ///< both empty for a task without rewards
  int whenEnergyVal = -1;                ///< what energy the player had when they were first shown
  bool isDeleteEnergyBox = false;        ///< he had so much that an energy box was taken out
};
/// The player's energy, with that of the energy boxes that wait for him.
int GetPowerTotal();
/// The first call for a task decides for good how much energy the player had.
TaskReward GetOtherBoundData(const DRTaskList& task);

// Of a merge level: ids and counts, parted by commas

const std::string& GetOtherReward(const DRMergeLevel& level);
const std::string& GetOtherRewardNum(const DRMergeLevel& level);

/// Of a finished chapter: ids with their counts, as text. One without a row of its own gives what the last one gives.
std::string GetRewardsByID(int chapterId);

}  // namespace game::TaskTerms
