#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/board/Board.h"

/// What the player could do next and may not see.
namespace game::Hints {

/// What the guests ask for, from left to right.
using Needs = std::vector<std::vector<std::string>>;

struct Pair {
  Board::Cell* one;
  Board::Cell* other;
};
/// Two things that merge and, where there are guests, help the first one. What lies ready for any guest stays out of
/// it.
std::optional<Pair> FindPair(Board& board, const Needs& needs);
/// A box that gives what a guest still waits for, or something that is worth opening now.
Board::Cell* FindTipBox(Board& board, const Needs& needs);
/// The best thing to put aside; none when the storage takes nothing.
Board::Cell* FindToStore(Board& board);

}  // namespace game::Hints
