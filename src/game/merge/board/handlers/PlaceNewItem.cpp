#include "game/merge/board/handlers/PlaceNewItem.h"

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {

ItemRecord MakeItemFrom(const MergeItemStatusModel& maker, const DRMergeItem& row) {
  const bool isTreasure = maker.itemType == MergeItemType::TreasureBox;
  return MakeItem(row.ItemType, row.Level, isTreasure ? MergeItemSource::TreasureBox : MergeItemSource::Box,
                  TDGetSourceKey::ResBox, ItemConfig::GetMergeItemStringId(maker));
}

TapResult PlaceNewItem(Board& board, const Board::Cell& from, const MergeItemStatusModel& maker,
                       const DRMergeItem& row) {
  Board::Cell* target = board.FindNearByEmptySlot(from);
  if (!target) {
    TLog::NoticeRemind(0);
    return {TapResult::What::NoCell};
  }
  const ItemRecord item = MakeItemFrom(maker, row);
  board.Place(item, target);
  if (board.ServesGuests()) BoardHooks::Instance().ItemMade();
  TapResult result{TapResult::What::Made, item, target};
  result.isDrawn = false;
  return result;
}

}  // namespace game
