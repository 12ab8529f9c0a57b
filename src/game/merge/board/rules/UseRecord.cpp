#include "game/merge/board/rules/UseRecord.h"

#include "game/merge/board/rows/GameConfig.h"

namespace game::UseRecord {

void TellUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene) {
  const DRMergeItem& row = *ItemConfig::Get(item);
  TLog::ThinkingItemCost(row.ConfigId, row.BigType, 1, scene);
  TellCost(item, scene);
}

void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene) {
  TellCost(item, scene, Rests::GetBoxClickInfo(item));
}

void TellCost(const MergeItemStatusModel& item, TLog::ChessUseScene scene, const Rests::BoxClicks& clicks) {
  const DRMergeItem& row = *ItemConfig::Get(item);
  TLog::ItemCostNew(row.ConfigId, row.BigType, 1, scene, item.createdFrom, clicks.perCycle, clicks.left);
}

}  // namespace game::UseRecord
