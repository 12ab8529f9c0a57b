#pragma once

#include <string>
#include <unordered_set>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeModel.h"

/// What comes out of a box. The draw neither costs anything nor wears the box.
namespace game::Boxes {

using ConfigIds = std::unordered_set<std::string>;

struct BoxDraw {
  const DRMergeItem* item = nullptr;  ///< none when the box has nothing to give
  bool isInOrder = false;             ///< it came from the list that helps an order
};

/// Most boxes hold a bag of tickets, as many for each thing as its weight, and fill it anew when it is empty. `shown`
/// has what orders have ever asked for: some things come only then. The cells are those of the box's board.
BoxDraw PickMergeItemFromBox(MergeItemStatusModel& box, const ConfigIds& shown,
                             const std::vector<MergeItemModel>& cells);
/// The same for a box that is emptied when its event has ended.
const DRMergeItem* PickMergeItemFromBoxByNoMergeUI(MergeItemStatusModel& box, const ConfigIds& shown);

/// A shown order has something of this box, and the player can't merge it from what he has.
bool IsBoxInOrderRules(const DRMergeBox& box);

}  // namespace game::Boxes
