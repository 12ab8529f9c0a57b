#pragma once

#include <cstdint>

namespace game {

/// The days on which orders of their own pay tickets, and tickets lead up a track of rewards.
class BoutiqueDayProxy {
 public:
  static bool HasStarted();
  /// Seconds until it is over.
  static int64_t GetCountDown();
  static void AddTicket(int count);

  struct Progress {
    int level = 1, tickets = 0, needed = 1;  ///< into the level, and for all of it
  };
  static Progress GetBoutiqueDayProgress();
  /// A reached level has a reward that was not taken.
  static bool CanClaim();
};

}  // namespace game
