#pragma once

#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Cooldowns.h"

namespace game::ItemReports {

/// Reports to analytics that an item is gone, and why.
void ReportUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
/// Sends only the part of the report that has a box's taps. By default they are those of the item itself.
void ReportCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene);
void ReportCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene, const Cooldowns::BoxClicks& clicks);

}  // namespace game::ItemReports
