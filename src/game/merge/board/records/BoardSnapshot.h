#pragma once

#include <string>

#include "game/analytics/records/Snapshot.h"
#include "game/merge/board/records/MergeModel.h"

/// The board as the records tell it.
namespace game {

/// Every cell by its number from 1 on: "0" for an empty one, "1_08" for a lock until level 8, and for a thing its
/// config id after "2_" when it is grey, "3_" when it can be moved, "4_" in a bubble and "5_" when a magic hat made it
/// grey.
std::string BoardState(const std::vector<MergeItemModel>& cells, int width);

void AddTo(Snapshot& snapshot, const MergeModel& model);

}  // namespace game
