#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/DataTableUtils.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/PassRows.h"
#include "game/data/rows/StoryRows.h"

/// What rows say to this player. Many have a second column for some group of players, and orders may leave to the rules
/// what they ask for and pay: whatever has a function here is never read from its column.
namespace game::DataTableABExtension {

// Merge levels. Ids and counts, parted by commas

const std::string& GetOtherReward(const DRMergeLevel& level);
const std::string& GetOtherRewardNum(const DRMergeLevel& level);

// Tasks

struct TaskReward {
  std::vector<std::string> ids, counts;  ///< both empty for a task without rewards
  int whenEnergyVal = -1;                ///< what energy the player had when they were first shown
  bool isDeleteEnergyBox = false;        ///< he had so much that an energy box was taken out
};
/// The first call for a task decides for good how much energy the player had.
TaskReward GetOtherBoundData(const DRTaskList& task);

// Orders

/// The ids of the items, parted by commas.
std::string GetNeedItemString(const DRMergeOrder& order);
/// An order with such a text leaves its items to the rules.
bool IsDynamicOrder(std::string_view needItems);
/// False until the rules have found its items.
bool IsOrderReady(const DRMergeOrder& order);
int GetRewardCoin(const DRMergeOrder& order);

// Side stories

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter);
const std::string& GetReward(const DRMBranchStory& chapter);
int GetUnlockLevel(const DRMBranchStory& chapter);
std::vector<const DRMBranchStory*> GetBranchStories(const DRMBranchStoryBatch& batch);

// Boxes

const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& box, bool isInOrder);
/// How many items it gives before it bursts; 0 has no limit, and a negative one gives none.
int GetBoxLife(const DRMergeBox& box);

// Passes

/// How much of the task is to be done at the player's merge level.
int GetDNum(const DRGamepassTaskExp& task);

}  // namespace game::DataTableABExtension

namespace game::DRMergeStoryRewardHelper {

/// Ids with their counts, as text. A chapter without a row of its own gives what the last one gives.
std::string GetRewardsByID(int id);

}  // namespace game::DRMergeStoryRewardHelper

namespace game::DRTaskListExtension {

/// In coins. Players in some countries pay less once they have done a certain task.
int GetUnlockCost(const DRTaskList& task);

}  // namespace game::DRTaskListExtension
