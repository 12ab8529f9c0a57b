#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

/// Adds to a count without overflow. The result is never below 0.
inline int Sum(int held, int change) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{held} + change, 0, std::numeric_limits<int>::max()));
}

}  // namespace game
