#pragma once

#include <string>
#include <vector>

#include "game/data/rows/OrderRows.h"
#include "game/orders/state/OrderRecords.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

/// An order at the counter, wherever it comes from.
struct ShownOrder {
  enum class Kind {
    InLine,      ///< a table order from the line, where one follows the other
    WalkIn,      ///< a table order that is shown while the player has its items
    Opened,      ///< a table order that an item on the board has opened, and that returns
    ForNewItem,  ///< asks for an item that the player has made for the first time
    Heart,       ///< asks for items that the player already has
    Tiny,        ///< made from the time and energy that the player has spent
  };
  int orderId = 0;
  Kind kind = Kind::InLine;
  const DRMergeOrder* row = nullptr;  ///< only set for InLine and WalkIn
  std::string headIcon;
  std::vector<std::string> needs;  ///< config ids, one per piece
  int coins = 0;
  RewardHelper::Counts rewardItems;
  int tickets = 0;
  TLog::StrategyID strategy = TLog::StrategyID::Origin;
  bool couldBeDoneAtOnce = false;
  int value = 0;       ///< what the items were worth when the order was made for this player; otherwise 0
  bool isNew = false;  ///< made for this player, and shown for the first time
  HeartOrderTrigger trigger;

  int SortOrder() const { return row ? row->SortOrder : 0; }
  /// Returns whether the order was made for this player. Such orders are placed before those of the table.
  bool IsOwn() const { return kind >= Kind::ForNewItem; }
};

}  // namespace game
