#pragma once

#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game::MergeGameUtility {

/// Tells the records that a thing of the table has gone, and what for.
void TellUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene);

}  // namespace game::MergeGameUtility
