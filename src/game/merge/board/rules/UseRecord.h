#pragma once

#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Rests.h"

namespace game::UseRecord {

/// Reports to analytics that an item is gone, and why.
void TellUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
/// Sends only the part of the report that has a box's taps. By default they are those of the item itself.
void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene, const Rests::BoxClicks& clicks);

}  // namespace game::UseRecord
