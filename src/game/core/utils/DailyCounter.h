#pragma once

#include <string>

#include "engine/base/run/DateTime.h"

namespace game {

/// Counts how often something has happened today. The count is saved, and restarts at midnight.
class DailyCounter {
 public:
  /// Above every daily limit.
  static constexpr int kFirstDayBaseCount = 99999;

  /// With `exceptFirstDay`, the counter is already full on the day of its first use. With `isServerTime`, days are
  /// those of RealTimeManager; until its time is known, nothing that was counted on an earlier day has happened today.
  explicit DailyCounter(const std::string& key, bool exceptFirstDay = false, bool isServerTime = false);

  int Count();
  void Add();

 private:
  /// The day of the last count.
  engine::DateTime Day() const;
  void StampToday();
  bool IsToday() const;

  std::string dateKey_, timesKey_;
  bool exceptFirstDay_, isServerTime_;
};

}  // namespace game
