#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/board/Board.h"

/// Finds what the player could do next but may have overlooked.
namespace game::Hints {

/// Config ids that each guest asks for, from left to right.
using Needs = std::vector<std::vector<std::string>>;

struct Pair {
  Board::Cell* one;
  Board::Cell* other;
};
/// Finds two items to merge. If the board serves guests, only items count that are in the first order; `first` is what
/// it asks for. Items that are ready for any guest are left alone.
std::optional<Pair> FindPair(Board& board, const Needs& needs, const std::vector<std::string>& first);
/// Finds a box that is worth opening now, or one that gives what a guest still needs.
Board::Cell* FindTipBox(Board& board, const Needs& needs);
/// Returns the best item to put into storage, or nullptr if the storage takes none.
Board::Cell* FindItemToStore(Board& board);

}  // namespace game::Hints
