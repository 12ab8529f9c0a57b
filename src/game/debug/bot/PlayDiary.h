#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

/// What a player would have felt: how far he was in each minute of play, and the longest time in which nothing
/// went on.
class PlayDiary {
 public:
  void Begin();
  /// To be called in every frame.
  void Look();

  /// Seconds since anything last went on.
  double Quiet() const;
  /// A table with a line for each minute.
  std::string Text() const;

 private:
  /// All that can go on.
  struct Standing {
    int level = 0, chapter = 0, tasks = 0, orders = 0, coins = 0, energy = 0, diamonds = 0;
    int pass = 0;        ///< the level of the season that runs
    uint64_t board = 0;  ///< a sum over what lies on it
    int talk = 0;        ///< of the story that is being read
    friend bool operator==(const Standing&, const Standing&) = default;
  };
  struct Minute {
    Standing standing;
    double days;  ///< by the calendar, since it began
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
