#pragma once

#include <vector>

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// What could be done now.
struct SwapIdea {
  Square from, to;
  int worth = 0;  ///< how much it helps with what is still to be found
};

/// All that come to something.
std::vector<SwapIdea> FindSwaps(const LevelRecord& level);

}  // namespace game
