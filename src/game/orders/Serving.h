#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/board/Board.h"
#include "game/orders/state/ShownOrder.h"
#include "game/player/rewards/Flight.h"

/// What happens when the player hands an order over. It is all booked in one step; screens only show it.
namespace game {
namespace TLog {
enum class ChessUseScene;
}

struct Served {
  struct Piece {
    ItemRecord item;
    Board::Cell* cell = nullptr;  ///< where it lay; none for one out of the drawer
  };
  std::vector<Piece> pieces;  ///< as the order asked for them
  /// What it paid, by its counter, which does not show it yet.
  struct Money {
    Counter counter;
    int amount;
    Flight flight;
  };
  std::vector<Money> money;
  RewardHelper::Counts things;        ///< they wait beside the orders now
  std::vector<Board::Cell*> bubbles;  ///< where bubbles came down
};

/// One such thing goes for good, on the board before one in the drawer. None where there is none.
Served::Piece HandOver(const std::string& configId, TLog::ChessUseScene why);

/// None where board and drawer lack anything: then nothing changes hands.
std::optional<Served> Serve(const ShownOrder& order);

/// What a quick hand earns besides, while its time runs.
struct TimeBonus {
  int gems = 0, energy = 0, coins = 0;
  RewardHelper::Counts things;

  bool IsAny() const { return gems > 0 || energy > 0 || coins > 0 || !things.empty(); }
};
TimeBonus TimeBonusOf(const ShownOrder& order);

}  // namespace game
