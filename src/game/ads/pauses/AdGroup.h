#pragma once

namespace game {

/// How many ads a player bears, by the three-match level that he has reached.
struct AdGroup {
  char name;
  int secondsBetween;  ///< two ads in pauses

  static constexpr AdGroup Of(int level) {
    constexpr int kLastOfC = 26, kLastOfB = 65;
    if (level < 1 || level > kLastOfB) return {'A', 30};
    return {level > kLastOfC ? 'B' : 'C', 60};
  }
};

}  // namespace game
