#pragma once

#include "game/merge/board/Board.h"

/// What the player can do with a loaded processor.
namespace game {

void StartProcessing(Board& board, MergeItemStatusModel& processor);
/// Returns the loaded item to the board unless the processor has finished. The result is like that of a tap on a box.
TapResult CancelProcessing(Board& board, Board::Cell& processor);

/// Returns the price in diamonds: one for every 30 seconds left.
int SkipPrice(const MergeItemStatusModel& processor);
/// Pays to finish at once. Returns false if there is nothing to skip, or if the player can't pay; the store then opens.
bool SkipProcessing(Board& board, MergeItemStatusModel& processor);

}  // namespace game
