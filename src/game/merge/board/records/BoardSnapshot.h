#pragma once

#include <string>

#include "game/analytics/records/Snapshot.h"
#include "game/merge/board/records/MergeModel.h"

/// The state of the board, as analytics reports it.
namespace game {

/// Returns the state of every cell as JSON, keyed by its number from 1 on: "0" for an empty cell, "1_08" for a lock
/// until level 8, or else an item's config id after "2_" if it is grey, "3_" if it can be moved, "4_" in a bubble, and
/// "5_" if it is grey and came from a magic hat.
std::string BoardState(const std::vector<MergeItemModel>& cells, int width);

void AddTo(Snapshot& snapshot, const MergeModel& model);

}  // namespace game
