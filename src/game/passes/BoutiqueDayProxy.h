#pragma once

namespace game {

/// The days on which orders of their own pay tickets.
class BoutiqueDayProxy {
 public:
  static bool HasStarted();
  static void AddTicket(int count);
};

}  // namespace game
