#pragma once

#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

namespace game::Bubbles {

/// Draws what a merge brings in addition to its result: a bubble, a small gift or, usually, nullptr. The result must be
/// on the board already. `draggedId` is the config id of the item that the player dragged.
ItemRecord TryCreateExtraItem(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells,
                              const std::string& draggedId);

}  // namespace game::Bubbles
