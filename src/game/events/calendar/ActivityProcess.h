#pragma once

#include <cstdint>
#include <limits>

#include "game/events/calendar/ActivityProcessData.h"

namespace game {

/// An entry of the calendar and what it says of a moment, in Unix seconds. At the very second of its start it is still
/// announced, at that of its end it still runs. Days begin at local midnight.
class ActivityProcess {
 public:
  /// Never there.
  ActivityProcess() = default;
  /// One that can't be read is told in the log, and is never there.
  explicit ActivityProcess(ActivityProcessData config);
  const ActivityProcessData& Config() const { return config_; }

  enum class Phase { Away, Announced, Runs };
  /// `startedAt` is when this player's run began, 0 for none. One that lies ahead, because the clock was set back, is
  /// over; one that began in a place where its first day came earlier goes on.
  Phase PhaseAt(int64_t now, int64_t startedAt) const;
  /// Until the next phase; 0 while it is away.
  int64_t SecondsLeft(int64_t now, int64_t startedAt) const;
  /// This player may take part.
  bool HasReachedCase() const;

 private:
  static constexpr int64_t kNever = std::numeric_limits<int64_t>::max();

  bool ReadParams();
  int64_t EndOf(int64_t now, int64_t startedAt) const;

  ActivityProcessData config_;
  int64_t forecast_ = kNever, start_ = kNever, end_ = kNever;
  int64_t length_ = 0;  ///< of a player's own run
};

}  // namespace game
