#pragma once

#include <cstdint>

namespace game {

/// A timed event, as the calendar knows it. What is saved of its run is its own; the calendar only asks.
class ActivityOwner {
 public:
  virtual ~ActivityOwner() = default;

  /// Its name in the calendar, one of ActivityConst.
  virtual const char* ActivityName() const = 0;
  /// Not everybody has every event.
  virtual bool IsForThisPlayer() const { return true; }
  /// Unix seconds; 0 while no run is saved.
  virtual int64_t GetStartTimeStamp() const = 0;
  /// The calendar's number for the saved run; 0 for none.
  virtual int GetRunId() const = 0;

  // Told at each look at the calendar, also when it is so already

  virtual void Forecast() = 0;
  virtual void Start(int id) = 0;
  virtual void End() = 0;
};

}  // namespace game
