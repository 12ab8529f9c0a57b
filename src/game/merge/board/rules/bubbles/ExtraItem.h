#pragma once

#include <vector>

#include "game/merge/board/records/MergeModel.h"

namespace game::Bubbles {

/// Draws what a merge brings in addition to its result: a bubble, a small gift or, usually, nullptr. The result must be
/// on the board already.
ItemRecord TryCreateExtraItem(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells);

}  // namespace game::Bubbles
