#pragma once

#include <vector>

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// A possible move.
struct SwapIdea {
  Square from, to;
  int worth = 0;  ///< how much it helps to reach the goals
};

/// Returns all moves that have an effect.
std::vector<SwapIdea> FindSwaps(const LevelRecord& level);

}  // namespace game
