#pragma once

#include "game/merge/board/handlers/NormalItemHandler.h"

namespace game {

/// Props, which work once. Scissors cut an item into two of the level below, the accelerator ends a box's cooldown, and
/// unlimited energy makes all taps free for a while.
class PropItemHandler : public NormalItemHandler {
 public:
  DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const override;
  /// Only asks the player to confirm that they want unlimited energy.
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Replaces the item with unlimited energy. Returns false if it is no longer on the board.
bool HandleUsePropInfinitePower(Board& board, const ItemRecord& item);

}  // namespace game
