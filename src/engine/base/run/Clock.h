#pragma once

#include <cstdint>

#include "engine/base/run/DateTime.h"
#include "engine/base/run/PerRun.h"

namespace engine {

/// The game's only source of time. It follows the computer's clock, or, after AdvanceOnlyInSteps(), advances only with
/// each step.
class Clock : public Singleton<Clock> {
 public:
  /// Seconds that a step without a window takes, and the interval at which FixedStep() waits end.
  static constexpr double kHeadlessStep = 1.0 / 55;
  static constexpr double kFixedStep = 0.02;

  UnixTime UnixMs() const;
  DateTime LocalAt(UnixTime moment) const;
  /// Returns the moment at which local clocks show `local`.
  UnixTime UnixMsAt(DateTime local) const;
  /// Returns how many seconds local time is ahead of UTC at that moment.
  int64_t ZoneOffset(UnixTime moment) const;

  /// Seconds since the start: real time, and game time, which follows the time scale.
  double RealTime() const { return realTime_; }
  double GameTime() const { return gameTime_; }
  /// Length of the current step in seconds, with and without the time scale.
  double Delta() const { return realDelta_ * timeScale_; }
  double RealDelta() const { return realDelta_; }
  int64_t Frame() const { return frame_; }

  double TimeScale() const { return timeScale_; }
  void SetTimeScale(double scale) { timeScale_ = scale; }

  /// Sets the wall clock, which continues from there.
  void SetUnixMs(UnixTime moment);
  /// Makes the wall clock advance only with BeginStep() from now on, as in runs without a window.
  void AdvanceOnlyInSteps();

  /// Begins a step that takes `seconds` in the game, while `passed` seconds went by in reality.
  void BeginStep(double seconds, double passed);

 private:
  bool stepped_ = false;
  int64_t frame_ = 0;
  double realTime_ = 0, gameTime_ = 0, realDelta_ = 0, timeScale_ = 1;
  int64_t shiftMs_ = 0;
  double steppedMs_ = 0;
};

}  // namespace engine
