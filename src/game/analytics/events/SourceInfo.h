#pragma once

#include <string>

#include "game/core/TransferScenes.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Tells where an item that is given to the board comes from.
struct GetSourceInfo {
  Code source;  ///< the board's own number of the source
  TDGetSourceKey key = kOtherSource;
  std::string description;

  static GetSourceInfo Get(std::string description) {
    constexpr int kElsewhere = 14;
    return {kElsewhere, kOtherSource, std::move(description)};
  }
};

}  // namespace game
