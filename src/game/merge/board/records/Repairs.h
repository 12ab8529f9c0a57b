#pragma once

#include "game/merge/board/records/MergeModel.h"

/// What saves of earlier versions need before they can be played.
namespace game::Repairs {

/// Boxes that had more levels and other lives keep the same part of their life. True when any was changed.
bool RescaleOldBoxes(std::vector<MergeItemModel>& cells);
/// Kinds that do not exist any more leave the board.
void RemoveRetiredItems(std::vector<MergeItemModel>& cells);
/// So do, for all but the oldest players, the tools of former times, also from both storages. True when there were any.
bool RemoveFormerTools(MergeModel& model);
/// Things without a row wait aside. Once they have one again they come back into their cells, or into the storage.
/// True when any went or came.
bool SortOutUnknownItems(MergeModel& model);

}  // namespace game::Repairs
