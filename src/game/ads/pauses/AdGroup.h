#pragma once

namespace game {

/// How often a player may see ads, by the three-match level they have reached.
struct AdGroup {
  char name;
  int secondsBetween;  ///< between two ads in pauses

  static constexpr AdGroup Of(int level) {
    constexpr int kLastOfC = 26, kLastOfB = 65;
    if (level < 1 || level > kLastOfB) return {'A', 30};
    return {level > kLastOfC ? 'B' : 'C', 60};
  }
};

}  // namespace game
