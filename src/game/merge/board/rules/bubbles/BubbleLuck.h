#pragma once

#include <string>
#include <string_view>

#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/StatusModel.h"

namespace game {

/// The odds of bubbles that help with orders. The first one is certain, and so is one after a number of misses. There
/// is one object per type of bubble; its counts are in the saved game.
struct BubbleLuck {
  std::string_view log, name;  ///< for testers' log lines
  /// What the log says of a draw: {0} is the key, {1} the item, and {2} the word for "not" on a miss. May be "".
  std::string_view drawn;
  std::string_view isFirst, isDue, cleared;
  SavedValues::Keys first, misses;
  DRCommonConfigHelper::Required<int> openOrder, guarantee;
  DRCommonConfigHelper::Required<float> ratio;

  struct Openness {
    bool open = false;
    std::string reason;
  };
  /// Returns whether these bubbles are unlocked, which happens at a certain order.
  Openness IsOpen() const;
  /// Like IsOpen(), but logs the reason for testers if they are not.
  bool MayCome() const;

  /// Draws once for this item. Returns the probability with which the bubble came, or 0 if it didn't.
  float Try(const std::string& configId) const;
};

}  // namespace game
