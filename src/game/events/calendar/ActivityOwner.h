#pragma once

#include "game/core/utils/TimeUtils.h"

namespace game {

/// A timed event, as the calendar sees it. The event itself saves its runs; the calendar only asks about them.
class ActivityOwner {
 public:
  virtual ~ActivityOwner() = default;

  /// Returns the event's name in the calendar, one of ActivityConst.
  virtual const char* ActivityName() const = 0;
  /// Whether this player gets the event. Experiments may exclude them.
  virtual bool IsForThisPlayer() const { return true; }
  /// Returns when the saved run began, or TimeUtils::kNever if there is none.
  virtual sys_seconds GetStartTimeStamp() const = 0;
  /// Returns the calendar's id of the saved run; 0 if there is none.
  virtual int GetRunId() const = 0;

  // Called at each check of the calendar, even if nothing has changed since the last one

  virtual void Forecast() = 0;
  virtual void Start(int id) = 0;
  virtual void End() = 0;
};

}  // namespace game
