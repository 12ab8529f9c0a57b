#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/board/Board.h"

/// Finds what the player could do next but may have overlooked.
namespace game::Hints {

using Ids = std::vector<std::string>;
/// Config ids that each guest asks for, from left to right.
using Needs = std::vector<Ids>;
/// What is asked for at the counter.
struct Orders {
  Needs needs;        ///< of the guests, then of the cards beside them
  size_t guests = 0;  ///< how many of these are guests
  Ids first;          ///< what the first order asks for, wherever its guest stands
};

struct Pair {
  Board::Cell* one;
  Board::Cell* other;
};
/// Finds two items to merge. Of each item that guests ask for, one is left alone. If the board serves guests, only
/// items that help the first order count, unless `hasThinkOrder` is false.
std::optional<Pair> FindPairs(Board& board, const Orders& orders, bool hasThinkOrder = true);
/// Finds a box that is worth opening now, or one that gives what a guest asks for and the board doesn't have.
Board::Cell* FindTipBox(Board& board, const Orders& orders);
/// Returns the best item to put into storage, or nullptr if the storage takes none.
Board::Cell* FindItemToStore(Board& board);

}  // namespace game::Hints
