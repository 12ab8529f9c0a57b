#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

/// Counts that the player has: never below 0, and at the largest number they stop.
inline int Sum(int held, int change) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{held} + change, 0, std::numeric_limits<int>::max()));
}

}  // namespace game
