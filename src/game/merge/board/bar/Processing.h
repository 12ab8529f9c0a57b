#pragma once

#include "game/merge/board/Board.h"

/// What the player does with a processor that holds a thing.
namespace game {

void StartProcessing(Board& board, MergeItemStatusModel& processor);
/// It gives back what was put in, as long as it has not finished. The answer is that of a box that was tapped.
TapResult CancelProcessing(Board& board, Board::Cell& processor);

/// Half a minute costs a diamond.
int SkipPrice(const MergeItemStatusModel& processor);
/// Pays it. False when the player can't, and the store opens; also when there is nothing to skip.
bool SkipProcessing(Board& board, MergeItemStatusModel& processor);

}  // namespace game
