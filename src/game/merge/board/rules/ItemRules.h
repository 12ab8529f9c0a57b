#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// What items are, and which ones the player has. Where their worth is compared, an item counts as the level 1 items
/// that it was merged from, see GetItemPowerByLevel().
namespace game::ItemRules {

/// Returns whether the item gives other items when tapped.
bool IsBox(const DRMergeItem& row);
bool IsBox(const MergeItemStatusModel& item);
/// Returns whether the item is the highest of a chain with several levels.
bool IsMaxLevel(const MergeItemStatusModel& item);
/// Returns "A2" for "A2_07".
std::string_view GetSeriesName(std::string_view configId);
/// Returns 2^(level - 1).
int GetItemPowerByLevel(int level);
/// Returns the item whose price in diamonds is closest to this one, the first of several. nullptr if none is known.
const DRMergeItem* FindNearestInPrice(const std::vector<std::string>& configIds, int diamonds);

/// Returns the rewards that wait beside the orders.
std::vector<const DRMergeItem*> WaitingItems();

using ItemTest = std::function<bool(const DRMergeItem&)>;
/// Returns a row for each item of this type that is movable on the board, waits beside the orders or is stored.
std::vector<const DRMergeItem*> SearchAllMergeItems(int type, const ItemTest& test = {}, bool withGreyOnes = false);
/// Returns whether the player's items of this type, up to the wanted level, could be merged into the wanted one.
bool AllItemsCanMerge(std::string_view configId);
/// Returns whether all items of this type on the board, grey or not, and in storage are together worth at least as
/// much.
bool HasEnoughStoryItem(std::string_view configId);

// Handing in items for orders

/// Counts the items on the board, without grey ones and bubbles.
int FindMergeItemNumInItems(std::string_view configId);
/// Counts those in the common storage as well.
int FindOrderedItemsContainStoredNum(std::string_view configId);
/// Returns the stored item of this id with the given number, counting from 1, or nullptr if there are fewer.
ItemRecord GetStoredItems(std::string_view configId, int number);
/// Returns what the orders and the side story's letter ask for, one id per piece.
std::vector<std::string> AllNeededItems();
/// The items that have to come out of storage because the board lacks them, one id per piece. `hasDone` is false if
/// even the storage has too few.
struct StoredNeeds {
  bool hasDone = true;
  std::vector<std::string> needs;
};
StoredNeeds GetNeedStoredItems(const std::vector<std::string>& needed);
/// Takes the oldest such item out of storage. Returns nullptr if there is none.
ItemRecord RemoveStoredItems(std::string_view configId);

}  // namespace game::ItemRules
