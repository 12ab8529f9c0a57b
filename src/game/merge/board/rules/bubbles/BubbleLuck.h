#pragma once

#include <string>
#include <string_view>

#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/StatusModel.h"

namespace game {

/// The luck of bubbles that help with orders: the first one is certain, and so is one after many tries in vain. There
/// is one of each kind of bubble; what it remembers is saved.
struct BubbleLuck {
  std::string_view log, name;  ///< in the lines that testers read
  SavedValues::Keys first, misses;
  DRCommonConfigHelper::Required<int> openOrder, guarantee;
  DRCommonConfigHelper::Required<float> ratio;

  struct Openness {
    bool open = false;
    std::string reason;
  };
  /// They come from some order on.
  Openness IsOpen() const;
  /// The same, and testers read why not.
  bool MayCome() const;

  /// One try. The chance by which it comes; 0 for none.
  float Try() const;
};

}  // namespace game
