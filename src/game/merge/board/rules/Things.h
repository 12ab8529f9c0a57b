#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// What things are, and what the player has of them. Where things are weighed, one of level L counts as the
/// 2^(L - 1) of level 1 that it was merged from.
namespace game::Things {

/// Gives other things when it is tapped.
bool IsBox(const DRMergeItem& row);
bool IsBox(const MergeItemStatusModel& item);
/// "A2" of "A2_07".
std::string_view GetSeriesName(std::string_view configId);
/// 2^(level - 1).
int WorthOf(int level);

/// What waits beside the orders.
std::vector<const DRMergeItem*> WaitingItems();

using ItemTest = std::function<bool(const DRMergeItem&)>;
/// A row for each thing of that kind that can be moved on the board, waits beside the orders or lies in storage.
std::vector<const DRMergeItem*> SearchAllMergeItems(int type, const ItemTest& test = {}, bool withGreyOnes = false);
/// Whether those up to its level could be merged to that thing.
bool AllItemsCanMerge(std::string_view configId);
/// Whether all of its kind on the board, grey or not, and in storage are worth that thing.
bool HasEnoughStoryItem(std::string_view configId);

// What orders take

/// On the board, without grey ones and bubbles.
int FindMergeItemNumInItems(std::string_view configId);
/// The so many-th in storage, counted from 1; none when there are fewer.
ItemRecord GetStoredItems(std::string_view configId, int number);
/// What the orders and the letter of a side story ask for, one id for each piece.
std::vector<std::string> AllNeededItems();
/// What has to come out of storage, as the board lacks it: one id for each piece. Without `hasDone` even the storage
/// has too few.
struct StoredNeeds {
  bool hasDone = true;
  std::vector<std::string> needs;
};
StoredNeeds GetNeedStoredItems(const std::vector<std::string>& needed);
/// Takes the oldest out of storage; none where there is none.
ItemRecord RemoveStoredItems(std::string_view configId);

}  // namespace game::Things
