#pragma once

#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeModel.h"

namespace game::Boxes {

/// Draws a valuable item out of everything that the other boxes on the board can give.
const DRMergeItem* PickMergItemFormMagicHat(const MergeItemStatusModel& hat, const std::vector<MergeItemModel>& cells,
                                            bool boxesInOrder);

}  // namespace game::Boxes
