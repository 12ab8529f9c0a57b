#pragma once

#include <cstdint>

#include "game/core/utils/TimeUtils.h"
#include "game/events/calendar/ActivityProcessData.h"

namespace game {

/// An entry of the calendar, which tells the phase of an event at any time. Days begin at local midnight. An event is
/// still announced in the second of its start, and still runs in the second of its end.
class ActivityProcess {
 public:
  /// Creates an entry that never takes place.
  ActivityProcess() = default;
  /// Creates the entry for `config`. If that can't be read, this is logged and the event never takes place.
  explicit ActivityProcess(ActivityProcessData config);
  const ActivityProcessData& Config() const { return config_; }

  enum class Phase { Inactive, Announced, Running };
  /// `startedAt` is when this player's run began, or TimeUtils::kNever. A run that began in the future is over, because
  /// the clock was set back since; but a run that began in an earlier time zone goes on.
  Phase PhaseAt(sys_seconds now, sys_seconds startedAt) const;
  /// Returns the seconds until the next phase; 0 while the event is away.
  int64_t SecondsLeft(sys_seconds now, sys_seconds startedAt) const;
  /// Whether the player has come far enough to take part.
  bool HasReachedCase() const;

 private:
  static constexpr sys_seconds kNotInSight = sys_seconds::max();

  bool ReadParams();
  sys_seconds EndOf(sys_seconds now, sys_seconds startedAt) const;

  ActivityProcessData config_;
  sys_seconds forecast_ = kNotInSight, start_ = kNotInSight, end_ = kNotInSight;
  std::chrono::seconds length_{};  ///< how long a player's own run lasts
};

}  // namespace game
