#include "engine/base/run/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {
namespace {

int64_t SystemMs() {
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}  // namespace

int64_t Clock::UnixMs() const {
  return (stepped_ ? std::llround(steppedMs_) : SystemMs()) + shiftMs_;
}

int64_t Clock::ZoneOffset(int64_t unixSeconds) const {
  const time_t moment = unixSeconds;
  tm local{};
  localtime_r(&moment, &local);
  return local.tm_gmtoff;
}

int64_t Clock::LocalTicksAt(int64_t unixMs) const {
  const int64_t seconds = unixMs / 1000 - (unixMs % 1000 < 0);
  return kTicksOfUnixEpoch + unixMs * (kTicksPerSecond / 1000) + ZoneOffset(seconds) * kTicksPerSecond;
}

// If clocks are set back and show this time twice, returns the first moment. If they are set forward and skip it,
// returns the moment at which they would have shown it, so a day without a midnight begins when the clocks change.
int64_t Clock::UnixMsAt(int64_t localTicks) const {
  constexpr int64_t kDay = 86400;
  const int64_t ms = (localTicks - kTicksOfUnixEpoch) / (kTicksPerSecond / 1000), seconds = ms / 1000;
  const int64_t before = ZoneOffset(seconds - kDay), after = ZoneOffset(seconds + kDay);
  const bool hasChanged = ZoneOffset(seconds - before) != before && ZoneOffset(seconds - after) == after;
  return ms - (hasChanged ? after : before) * 1000;
}

void Clock::SetUnixMs(int64_t unixMs) {
  shiftMs_ += unixMs - UnixMs();
}

void Clock::AdvanceOnlyInSteps() {
  steppedMs_ = static_cast<double>(SystemMs());
  stepped_ = true;
}

void Clock::BeginStep(double seconds, double passed) {
  ++frame_;
  realDelta_ = seconds;
  realTime_ += passed;
  gameTime_ += Delta();
  steppedMs_ += passed * 1000;
}

}  // namespace engine
