#pragma once

#include <string>

#include "engine/base/run/DateTime.h"

namespace game {

/// Counts something a day long, beyond the end of the run; every midnight it begins anew.
class DailyCounter {
 public:
  /// Above every limit that a day may have.
  static constexpr int kFirstDayBaseCount = 99999;

  /// `exceptFirstDay`: on the day of its first use it is full already.
  explicit DailyCounter(const std::string& key, bool exceptFirstDay = false);

  int Count();
  void Add();

 private:
  /// Of the last count.
  engine::DateTime Day() const;
  void StampToday();

  std::string dateKey_, timesKey_;
  bool exceptFirstDay_;
};

}  // namespace game
