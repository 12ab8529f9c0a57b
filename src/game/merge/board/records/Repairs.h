#pragma once

#include "game/merge/board/records/MergeModel.h"

/// What saves of earlier versions need before they can be played.
namespace game::Repairs {

/// Boxes that had more levels and other lives keep the same part of their life. True when any was changed.
bool RescaleOldBoxes(std::vector<MergeItemModel>& cells);
/// Kinds that do not exist any more leave the board.
void RemoveRetiredItems(std::vector<MergeItemModel>& cells);
/// So do things without a row and, for all but the oldest players, the tools of former times: from the board and both
/// storages. True when there were any.
bool RemoveUnknownItems(MergeModel& model);

}  // namespace game::Repairs
