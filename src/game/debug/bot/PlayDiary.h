#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/utils/TimeUtils.h"

namespace game {

/// Records how a run felt to the player: the progress in each minute, and the longest time without any.
class PlayDiary {
 public:
  void Begin();
  /// Call this in every frame.
  void Update();

  /// Returns the seconds since anything last changed.
  double SecondsWithoutProgress() const;
  /// Returns a table with one line per minute.
  std::string Text() const;

 private:
  /// Everything that counts as progress.
  struct Progress {
    int level = 0, chapter = 0, tasks = 0, orders = 0, coins = 0, energy = 0, diamonds = 0;
    int pass = 0;        ///< the level reached in the current season
    uint64_t board = 0;  ///< a checksum of the items on it
    int talk = 0;        ///< the current line of the story
    friend bool operator==(const Progress&, const Progress&) = default;
  };
  struct Minute {
    Progress progress;
    double days;  ///< calendar days since the run began
    int coinsEarned, energySpent;
  };
  static Progress Now();
  double DaysPlayed() const;

  Progress last_;
  std::vector<Minute> minutes_;
  int coinsEarned_ = 0, energySpent_ = 0;
  sys_seconds beginStamp_;
  double begin_ = 0, changed_ = 0;
  double longestWait_ = 0, longestWaitAt_ = 0;
};

}  // namespace game
