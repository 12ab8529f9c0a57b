#pragma once

#include <algorithm>
#include <numeric>
#include <vector>

#include "engine/base/run/Random.h"

namespace game {

/// Draws one ticket at random, where each index has the given number of tickets. Returns its index, or -1 if there are
/// no tickets. Counts below 1 are treated as 0.
inline int DrawTicket(const std::vector<int>& counts) {
  const auto add = [](int sum, int count) { return sum + std::max(count, 0); };
  int left = engine::Random::Instance().Range(0, std::accumulate(counts.begin(), counts.end(), 0, add));
  for (size_t i = 0; i < counts.size(); ++i) {
    if (counts[i] < 1) continue;
    left -= counts[i];
    if (left < 0) return static_cast<int>(i);
  }
  return -1;
}

}  // namespace game
