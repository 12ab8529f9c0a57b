#pragma once

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

namespace engine {

/// Chooses how long steps in a window last, so that movements look smooth.
struct Pace {
  static constexpr double kFastest = 75;
  static constexpr double kLongestStep = 1.0 / 20;

  /// How many refreshes of the display a step lasts: several if it has more than 75 Hz.
  int refreshes;
  /// Seconds between two steps.
  double period;

  explicit Pace(double refreshRate)
      : refreshes(static_cast<int>(std::ceil(refreshRate / kFastest))), period(refreshes / refreshRate) {}

  /// Returns how much game time a step gets if `passed` seconds went by: whole periods, but never more than
  /// kLongestStep.
  double StepAfter(double passed) const {
    return std::min(std::max(1.0, std::round(passed / period)) * period, kLongestStep);
  }
};

/// Says when steps begin. Presenting a frame already waits for the display if the driver can do that; then nothing is
/// added, since even a small difference between our clock and the display's would cost a refresh again and again.
class StepTimer {
 public:
  using Time = std::chrono::steady_clock::time_point;
  explicit StepTimer(Time start) : last_(start), due_(start) {}

  /// Returns until when to wait after a frame was presented. It may lie in the past.
  Time Due(Time now, Time::duration period) {
    const bool hasWaited = now - last_ > period * 9 / 10;
    const bool isFree = unmeasured_ > 0;
    unmeasured_ -= isFree;
    return due_ = hasWaited || isFree ? now : due_ + period;
  }
  /// Call this when the step begins. Returns the time since the last one.
  Time::duration Begin(Time now, Time::duration period) {
    if (now - due_ > period) due_ = now;
    return now - std::exchange(last_, now);
  }

 private:
  Time last_, due_;
  int unmeasured_ = 10;  ///< The first steps don't wait, so that they fall in with the display if the driver waits.
};

}  // namespace engine
