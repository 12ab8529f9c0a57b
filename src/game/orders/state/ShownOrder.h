#pragma once

#include <string>
#include <vector>

#include "game/data/rows/OrderRows.h"
#include "game/orders/state/OrderRecords.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

/// An order as its guest tells it, wherever it comes from.
struct ShownOrder {
  enum class Kind {
    InLine,       ///< one of the table that come one after the other
    WalkIn,       ///< one of the table that shows while its things are at hand
    Opened,       ///< a thing on the board has opened it; it comes back
    ForNewThing,  ///< asks for what the player has made for the first time
    Heart,        ///< made of what the player has
  };
  int orderId = 0;
  Kind kind = Kind::InLine;
  const DRMergeOrder* row = nullptr;  ///< none for those that stand in no table
  std::string headIcon;
  std::vector<std::string> needs;  ///< config ids, one for each piece
  int coins = 0;
  RewardHelper::Counts things;  ///< that it pays besides
  int tickets = 0;
  TLog::StrategyID strategy = TLog::StrategyID::Origin;
  bool couldBeDoneAtOnce = false;
  HeartOrderTrigger trigger;

  int SortOrder() const { return row ? row->SortOrder : 0; }
  /// One that was made for this player stands before the table's.
  bool IsOwn() const { return kind == Kind::ForNewThing || kind == Kind::Heart; }
};

}  // namespace game
