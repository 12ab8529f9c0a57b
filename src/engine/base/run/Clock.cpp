#include "engine/base/run/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {
namespace {

constexpr int64_t kTicksPerMs = kTicksPerSecond / 1000;

int64_t SystemMs() {
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}  // namespace

UnixTime Clock::UnixMs() const {
  return UnixTime(std::chrono::milliseconds((stepped_ ? std::llround(steppedMs_) : SystemMs()) + shiftMs_));
}

int64_t Clock::ZoneOffset(UnixTime moment) const {
  const time_t seconds = std::chrono::floor<std::chrono::seconds>(moment).time_since_epoch().count();
  tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff;
}

DateTime Clock::LocalAt(UnixTime moment) const {
  const int64_t ms = moment.time_since_epoch().count();
  return {kTicksOfUnixEpoch + ms * kTicksPerMs + ZoneOffset(moment) * kTicksPerSecond};
}

// If clocks are set back and show this time twice, returns the first moment. If they are set forward and skip it,
// returns the moment at which they would have shown it, so a day without a midnight begins when the clocks change.
UnixTime Clock::UnixMsAt(DateTime local) const {
  using namespace std::chrono;
  const UnixTime inUtc(milliseconds((local.ticks - kTicksOfUnixEpoch) / kTicksPerMs));
  const int64_t before = ZoneOffset(inUtc - days(1)), after = ZoneOffset(inUtc + days(1));
  const bool hasChanged = ZoneOffset(inUtc - seconds(before)) != before && ZoneOffset(inUtc - seconds(after)) == after;
  return inUtc - seconds(hasChanged ? after : before);
}

void Clock::SetUnixMs(UnixTime moment) {
  shiftMs_ += (moment - UnixMs()).count();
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
