#pragma once

#include <optional>

#include "game/merge/board/Board.h"

namespace game {

/// What was sold last, or thrown away for nothing: it can be taken back.
struct SoldItem {
  ItemRecord item;
  Board::Cell* cell = nullptr;  ///< where it lay
  int price = 0;                ///< paid already, without a word to the counters: let a Flight tell them
};

/// None for what can't be sold.
std::optional<SoldItem> SellItem(Board& board, Board::Cell& cell);
/// Puts it back for its price, or for what the player has left of it: where it lay, or as near as there is room.
/// Returns where it lies now and ends the offer. None when the board is full: then the offer stays.
Board::Cell* RevertSell(Board& board, std::optional<SoldItem>& offer);

}  // namespace game
