#pragma once

#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Rests.h"

namespace game::UseRecord {

/// Tells the records that a thing of the table has gone, and what for.
void TellUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
/// The half of it that also has the taps of a box: mostly its own.
void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene, const Rests::BoxClicks& clicks);

}  // namespace game::UseRecord
