#pragma once

#include <string>

#include "game/core/TransferScenes.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Goes with a thing that is given to the board.
struct GetSourceInfo {
  Code source;  ///< the board's own number
  TDGetSourceKey key = kOtherSource;
  std::string description;

  static GetSourceInfo Get(std::string description) {
    constexpr int kElsewhere = 14;
    return {kElsewhere, kOtherSource, std::move(description)};
  }
};

}  // namespace game
