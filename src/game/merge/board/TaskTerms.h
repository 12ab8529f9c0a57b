#pragma once

#include <string>
#include <vector>

#include "game/data/rows/StoryRows.h"

/// What tasks, merge levels and chapters cost this player, and what they give. Some columns depend on the player's
/// experiment group, so always use these functions instead of reading the columns directly.
namespace game::TaskTerms {

/// Returns the price in coins. Players in some countries get a discount once they have done a certain task.
int GetUnlockCost(const DRTaskList& task);
/// The items that a task uses up, with their counts at the same indices. Most tasks need none.
struct Cost {
  std::vector<std::string> ids, counts;
};
Cost GetOtherCost(const DRTaskList& task);
/// One of these items. The id is empty if the task needs none.
struct NeededItem {
  std::string id;
  int held = 0, needed = 0;
  bool IsMissing() const { return held < needed; }
};
/// Returns the first item of which the player has too few, or else the last one.
NeededItem GetNeededItem(const DRTaskList& task);
/// Returns whether any task that the player has not paid for yet, in this chapter or a later one, uses up an item of
/// this type.
bool IsStillNeeded(int itemType);
/// The number of open tasks offered at a time.
constexpr size_t kOffered = 2;
/// Returns the first offered task that the player can pay for now, or nullptr.
const DRTaskList* PayableTask();
inline bool CanPayTask() {
  return PayableTask() != nullptr;
}

struct TaskReward {
  std::vector<std::string> ids, counts;  ///< both empty for a task without rewards
  int whenEnergyVal = -1;                ///< the player's energy when the rewards were first shown
  bool isDeleteEnergyBox = false;        ///< the player had so much energy that an energy box was taken out
};
/// Returns the player's energy, including the energy boxes that wait to be collected.
int GetPowerTotal();
/// Returns the task's rewards. They depend on the player's energy at the first call for this task, which is saved.
TaskReward GetOtherBoundData(const DRTaskList& task);

// Rewards of a merge level: ids and counts, separated by commas

const std::string& GetOtherReward(const DRMergeLevel& level);
const std::string& GetOtherRewardNum(const DRMergeLevel& level);

/// Returns the rewards of a finished chapter: ids and counts, as text. A chapter without a row of its own gives what
/// the last one does.
std::string GetRewardsByID(int chapterId);

}  // namespace game::TaskTerms
