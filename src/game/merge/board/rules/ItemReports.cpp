/*
 * Reports items that are used up to analytics: ReportUsed() sends two events, and ReportCost()
 * sends just the second, with the tap counts of the box.
 */
#include "game/merge/board/rules/ItemReports.h"

#include "game/merge/board/rows/GameConfig.h"

namespace game::ItemReports {

void ReportUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene) {
  // The row is used without a check, so the item must be in the table.
  const DRMergeItem& row = *ItemConfig::GetMergeItem(item);
  TLog::ThinkingItemCost(row.ConfigId, row.BigType, 1, scene);
  ReportCost(item, scene);
}

void ReportCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene) {
  // Takes the counts from the item as it is now. For counts from an earlier moment, pass them to
  // the overload below.
  ReportCost(item, scene, Cooldowns::GetBoxClickInfo(item));
}

void ReportCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene, const Cooldowns::BoxClicks& clicks) {
  const DRMergeItem& row = *ItemConfig::GetMergeItem(item);
  TLog::ItemCostNew(row.ConfigId, row.BigType, 1, scene, item.createdFrom, clicks.perCycle, clicks.left);
}

}  // namespace game::ItemReports
