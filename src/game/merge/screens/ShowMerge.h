#pragma once

#include "game/merge/board/records/MergeModel.h"

namespace game {

class MergeUI;

/// What the player sees and hears when two things have become one in that cell: the higher its level, the more, and
/// never in the way of the next touch.
void ShowMerge(const MergeUI& screen, const MergeItemModel& cell);

}  // namespace game
