#pragma once

#include <string>
#include <vector>

#include "game/analytics/events/FieldEvents.h"

namespace game {

/// Tells CollectionInfoDialog which item to show, and where the player came from.
struct CollectionInfoData {
  std::string Id;
  std::vector<std::string> TreasureBox = {};  ///< this box's own contents; if empty, those of a new one
  int ItemLife = 0;                           ///< number of items that the box has given
  TLog::ItemInfoSource source_from = TLog::ItemInfoSource::None;
  std::string orderId = {};
};

}  // namespace game
