#pragma once

#include <string>
#include <vector>

#include "game/analytics/events/FieldEvents.h"

namespace game {

/// About which thing its page tells, and from where the player came.
struct CollectionInfoData {
  std::string Id;
  std::vector<std::string> TreasureBox = {};  ///< what is in that very box; empty for what such boxes hold today
  int ItemLife = 0;                           ///< how often it has given
  TLog::ItemInfoSource source_from = TLog::ItemInfoSource::None;
  std::string orderId = {};
};

}  // namespace game
