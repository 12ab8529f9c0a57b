#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

/// Chooses how long steps in a window last, so that movements look smooth.
struct Pace {
  static constexpr double kFastest = 75;
  static constexpr double kLongestStep = 1.0 / 20;

  /// Seconds between two steps: one refresh of the display, or several if it has more than 75 Hz.
  double period;

  explicit Pace(double refreshRate) : period(std::ceil(refreshRate / kFastest) / refreshRate) {}

  /// Returns how much game time a step gets if `passed` seconds went by: whole periods, but never more than
  /// kLongestStep.
  double StepAfter(double passed) const {
    return std::min(std::max(1.0, std::round(passed / period)) * period, kLongestStep);
  }
};

}  // namespace engine
