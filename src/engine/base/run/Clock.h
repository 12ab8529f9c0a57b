#pragma once

#include <cstdint>

#include "engine/base/run/PerRun.h"

namespace engine {

/// Ticks of 100 ns since 0001-01-01: the form of all dates.
constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kTicksOfUnixEpoch = 621'355'968'000'000'000;

/// The only source of time. Wall clock and real time run with the world, or, headless, only with the steps.
class Clock : public Singleton<Clock> {
 public:
  /// Length of a headless step, and of the steps in which fixed-step waits count.
  static constexpr double kHeadlessStep = 1.0 / 55;
  static constexpr double kFixedStep = 0.02;

  int64_t UnixMs() const;
  /// The local wall clock in ticks.
  int64_t LocalTicks() const { return LocalTicksAt(UnixMs()); }
  int64_t LocalTicksAt(int64_t unixMs) const;
  /// The moment at which local clocks show that.
  int64_t UnixMsAt(int64_t localTicks) const;
  /// Seconds that local time was, or will be, ahead of UTC at that moment.
  int64_t ZoneOffset(int64_t unixSeconds) const;

  /// Seconds since the start, without and with the time scale.
  double RealTime() const { return realTime_; }
  double GameTime() const { return gameTime_; }
  /// Length of the present step, with and without the time scale.
  double Delta() const { return realDelta_ * timeScale_; }
  double RealDelta() const { return realDelta_; }
  int64_t Frame() const { return frame_; }

  double TimeScale() const { return timeScale_; }
  void SetTimeScale(double scale) { timeScale_ = scale; }

  /// Sets the wall clock; it runs on from there.
  void SetUnixMs(int64_t unixMs);
  /// From now on the wall clock and real time move only with BeginStep.
  void StandStill();

  /// One step of `seconds` for the game, in which `passed` seconds went by outside.
  void BeginStep(double seconds, double passed);

 private:
  bool stepped_ = false;
  int64_t frame_ = 0;
  double realTime_ = 0, gameTime_ = 0, realDelta_ = 0, timeScale_ = 1;
  int64_t shiftMs_ = 0;
  double steppedMs_ = 0;
};

}  // namespace engine
