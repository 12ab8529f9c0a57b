#pragma once

#include <string>
#include <unordered_set>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeModel.h"

/// Decides what comes out of a box. Drawing costs no energy and does not wear out the box.
namespace game::Boxes {

using ConfigIds = std::unordered_set<std::string>;

struct BoxDraw {
  const DRMergeItem* item = nullptr;  ///< nullptr if the box has nothing to give
  bool isInOrder = false;             ///< drawn from the list that helps an order
};

/// Draws an item from the box. Most boxes hold a bag of tickets, as many per item as its weight, and refill it once it
/// is empty. `shown` has all config ids that orders have ever asked for, since some items are held back until then.
/// `cells` are those of the box's board.
BoxDraw PickMergeItemFromBox(MergeItemStatusModel& box, const ConfigIds& shown,
                             const std::vector<MergeItemModel>& cells);
/// Like the above, for a box that is emptied after its event has ended.
const DRMergeItem* PickMergeItemFromBoxByNoMergeUI(MergeItemStatusModel& box, const ConfigIds& shown);

/// Returns the config ids that the box draws from. `isInOrder` chooses the list that helps an order.
std::vector<std::string> GetBoxCreatedItems(const DRMergeBox& row, bool isInOrder);
/// Returns their weights, by the same indices.
const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& row, bool isInOrder);

/// Returns whether a shown order asks for something from this box that the player can't merge from their own items.
bool IsBoxInOrderRules(const DRMergeBox& box);

}  // namespace game::Boxes
