#pragma once

#include "game/merge/board/Board.h"

/// Items that come out of other items.
namespace game {

ItemRecord MakeItemFrom(const MergeItemStatusModel& maker, const DRMergeItem& row);

/// Places a new item for free in the free cell nearest to `from`. The result is like that of a tap on a box.
TapResult PlaceNewItem(Board& board, const Board::Cell& from, const MergeItemStatusModel& maker,
                       const DRMergeItem& row);

}  // namespace game
