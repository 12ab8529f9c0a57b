#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

/// Records how a run felt to the player: the progress in each minute, and the longest time without any.
class PlayDiary {
 public:
  void Begin();
  /// Call this in every frame.
  void Look();

  /// Returns the seconds since anything last changed.
  double Quiet() const;
  /// Returns a table with one line per minute.
  std::string Text() const;

 private:
  /// Everything that counts as progress.
  struct Standing {
    int level = 0, chapter = 0, tasks = 0, orders = 0, coins = 0, energy = 0, diamonds = 0;
    int pass = 0;        ///< the level reached in the current season
    uint64_t board = 0;  ///< a checksum of the items on it
    int talk = 0;        ///< the current line of the story
    friend bool operator==(const Standing&, const Standing&) = default;
  };
  struct Minute {
    Standing standing;
    double days;  ///< calendar days since the run began
    int coinsEarned, energySpent;
  };
  static Standing Now();
  double DaysPlayed() const;

  Standing last_;
  std::vector<Minute> minutes_;
  int coinsEarned_ = 0, energySpent_ = 0;
  int64_t beginStamp_ = 0;
  double begin_ = 0, changed_ = 0;
  double longestQuiet_ = 0, quietAt_ = 0;
};

}  // namespace game
