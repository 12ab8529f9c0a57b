#include "game/merge/board/rules/UseRecord.h"

#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/BoxRest.h"

void game::MergeGameUtility::TellUsed(const MergeItemStatusModel& item, TLog::ChessUseScene scene) {
  const DRMergeItem& row = *ItemConfig::Get(item);
  const BoxClicks clicks = GetBoxClickInfo(item);
  TLog::ThinkingItemCost(row.ConfigId, row.BigType, 1, scene);
  TLog::ItemCostNew(row.ConfigId, row.BigType, 1, scene, item.createdFrom, clicks.perCycle, clicks.left);
}
