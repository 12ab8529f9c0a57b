#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/board/Board.h"
#include "game/orders/state/ShownOrder.h"
#include "game/player/rewards/Flight.h"

/// Serving an order. Everything is booked in one step, so screens only display the result.
namespace game {
namespace TLog {
enum class ChessUseScene;
}

struct ServeResult {
  struct Piece {
    ItemRecord item;
    Board::Cell* cell = nullptr;  ///< the cell where it lay, or nullptr if it was in storage
  };
  std::vector<Piece> pieces;  ///< in the sequence of the order's needs
  /// Money that the order paid. Its counter does not show it yet.
  struct Money {
    Counter counter;
    int amount;
    Flight flight;
  };
  std::vector<Money> money;
  RewardHelper::Counts items;         ///< items that now wait beside the orders
  std::vector<Board::Cell*> bubbles;  ///< cells where bubbles came down
};

/// Uses up one such item, from the board if possible, otherwise from storage. The result is empty if there is none.
ServeResult::Piece HandOver(const std::string& configId, TLog::ChessUseScene why);

/// Serves an order. Returns std::nullopt and changes nothing if the player doesn't have all the items.
std::optional<ServeResult> Serve(const ShownOrder& order);

/// The extra reward for serving an order within its time limit.
struct TimeBonus {
  int gems = 0, energy = 0, coins = 0;
  RewardHelper::Counts items;

  bool IsAny() const { return gems > 0 || energy > 0 || coins > 0 || !items.empty(); }
};
TimeBonus TimeBonusOf(const ShownOrder& order);

}  // namespace game
