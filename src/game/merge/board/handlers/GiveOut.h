#pragma once

#include "game/merge/board/Board.h"

/// Things that come out of others.
namespace game {

ItemRecord ItemFrom(const MergeItemStatusModel& maker, const DRMergeItem& row);

/// For nothing, into the free cell that is nearest to `from`. The answer is that of a box that was tapped.
TapResult GiveOut(Board& board, const Board::Cell& from, const MergeItemStatusModel& maker, const DRMergeItem& row);

}  // namespace game
