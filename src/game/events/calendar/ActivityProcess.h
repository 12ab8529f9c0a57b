#pragma once

#include <cstdint>
#include <limits>

#include "game/events/calendar/ActivityProcessData.h"

namespace game {

/// An entry of the calendar, which tells the phase of an event at any time. Times are in Unix seconds, and days begin
/// at local midnight. An event is still announced in the second of its start, and still runs in the second of its end.
class ActivityProcess {
 public:
  /// Creates an entry that never takes place.
  ActivityProcess() = default;
  /// Creates the entry for `config`. If that can't be read, this is logged and the event never takes place.
  explicit ActivityProcess(ActivityProcessData config);
  const ActivityProcessData& Config() const { return config_; }

  enum class Phase { Inactive, Announced, Running };
  /// `startedAt` is when this player's run began, or 0. A run that began in the future is over, because the clock was
  /// set back since; but a run that began in an earlier time zone goes on.
  Phase PhaseAt(int64_t now, int64_t startedAt) const;
  /// Returns the seconds until the next phase; 0 while the event is away.
  int64_t SecondsLeft(int64_t now, int64_t startedAt) const;
  /// Whether the player has come far enough to take part.
  bool HasReachedCase() const;

 private:
  static constexpr int64_t kNever = std::numeric_limits<int64_t>::max();

  bool ReadParams();
  int64_t EndOf(int64_t now, int64_t startedAt) const;

  ActivityProcessData config_;
  int64_t forecast_ = kNever, start_ = kNever, end_ = kNever;
  int64_t length_ = 0;  ///< seconds that a player's own run lasts
};

}  // namespace game
