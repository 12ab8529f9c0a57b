#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

/// How long the steps of a window are, so that what moves is smooth.
struct Pace {
  static constexpr double kFastest = 75;
  static constexpr double kLongestStep = 1.0 / 20;

  /// Seconds between two steps: one refresh of the display, above 75 Hz two or more.
  double period;

  explicit Pace(double refreshRate) : period(std::ceil(refreshRate / kFastest) / refreshRate) {}

  /// What the game gets of the time that passed: whole periods, and never more than it can take at once.
  double StepAfter(double passed) const {
    return std::min(std::max(1.0, std::round(passed / period)) * period, kLongestStep);
  }
};

}  // namespace engine
