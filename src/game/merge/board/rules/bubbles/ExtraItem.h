#pragma once

#include <vector>

#include "game/merge/board/records/MergeModel.h"

namespace game::Bubbles {

/// What a merge brings besides its result, which lies on the board already: a bubble, a small present, or mostly none.
ItemRecord TryCreateExtraItem(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells);

}  // namespace game::Bubbles
