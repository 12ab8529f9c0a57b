#pragma once

#include <optional>
#include <vector>

#include "game/merge/board/Board.h"
#include "game/orders/state/ShownOrder.h"
#include "game/player/rewards/Flight.h"

/// What happens when the player hands an order over. It is all booked in one step; screens only show it.
namespace game {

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

/// None where board and drawer lack anything: then nothing changes hands. The board's things go first.
std::optional<Served> Serve(const ShownOrder& order);

/// What a quick hand earns besides, while its time runs.
struct TimeBonus {
  int gems = 0, energy = 0, coins = 0;
  RewardHelper::Counts things;

  bool IsAny() const { return gems > 0 || energy > 0 || coins > 0 || !things.empty(); }
};
TimeBonus TimeBonusOf(const ShownOrder& order);

}  // namespace game
