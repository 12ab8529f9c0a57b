#pragma once

#include <optional>

#include "game/merge/board/Board.h"

namespace game {

/// The item that was last sold or thrown away. The player can take it back.
struct SoldItem {
  ItemRecord item;
  Board::Cell* cell = nullptr;  ///< the cell where it lay
  int price = 0;                ///< paid already, without updating the counters; a Flight does that
};

/// Whether the player may sell the item or throw it away. Tools and their parts have to stay while a task still needs
/// them, because the story could not go on without them.
bool CanSell(const MergeItemStatusModel& item);
/// Returns std::nullopt if the item can't be sold.
std::optional<SoldItem> SellItem(Board& board, Board::Cell& cell);
/// Puts a new item like it into its cell, or the nearest free one, for its price or as much of it as the player still
/// has. Returns the cell and clears the offer. Returns nullptr if the board is full; the offer then stays.
Board::Cell* RevertSell(Board& board, std::optional<SoldItem>& offer);

}  // namespace game
