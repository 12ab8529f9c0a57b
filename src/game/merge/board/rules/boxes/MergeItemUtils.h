#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/data/rows/BoardRows.h"

/// The value of items, in the unit that all orders use. The row of a box lists the values of everything that comes out
/// of it, so the player's best box of that family decides what an item is worth.
namespace game::MergeItemUtils {

/// Returns 0 if none of the player's boxes gives the item.
float GetItemCurrentValue(int itemType, int itemLevel);
float GetItemCurrentValue(std::string_view configId);
float GetItemCurrentTotalValue(const std::vector<std::string>& configIds);
/// Takes ids separated by commas or semicolons.
float GetItemCurrentTotalValue(std::string_view needItems);

/// Returns type and level of the player's items that pass the filter: usable ones on the board, then those in storage,
/// then those beside the orders.
std::vector<std::pair<int, int>> FilterAllItem(const std::function<bool(int type, int level)>& filter);

/// Returns the config id of the player's highest box of this type, be it on the board, in storage or beside the orders.
/// "" if there is none.
std::string GetBoxConfigIds(int boxType);

struct ItemValue {
  int type, level;
  float value;  ///< 0 for a level that orders don't ask for
};
/// Returns all levels of either the common or the rare items that the box gives, including those from the boxes it
/// gives.
std::vector<ItemValue> ParseBoxRow(int boxType, const DRMergeBox& row, bool rare);

}  // namespace game::MergeItemUtils
