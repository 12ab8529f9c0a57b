#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/rows/BoardRows.h"

/// What things are worth, in the unit of all orders. A box's row values whatever comes out of it, so a thing is worth
/// what the player's best box of its family says.
namespace game::MergeItemUtils {

/// 0 for what no box of the player's gives.
float GetItemCurrentValue(int itemType, int itemLevel);
float GetItemCurrentValue(std::string_view configId);
float GetItemCurrentTotalValue(const std::vector<std::string>& configIds);
/// Ids parted by commas or semicolons.
float GetItemCurrentTotalValue(std::string_view needItems);

/// The highest of that kind that the player has on the board, in storage or beside the orders; "" when he has none.
std::string GetBoxConfigIds(int boxType);

struct ItemValue {
  int type, level;
  float value;  ///< 0 for a level that orders don't ask for
};
/// All levels of what such a box gives, also by way of the boxes that it gives: the common things or the rare ones.
std::vector<ItemValue> ParseBoxRow(int boxType, const DRMergeBox& row, bool rare);

}  // namespace game::MergeItemUtils
