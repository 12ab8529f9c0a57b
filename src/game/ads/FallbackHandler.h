#pragma once

#include <cstdint>

/// Where no film is found, the reward may be given all the same: not too often, and not too many times a day.
namespace game::FallbackHandler {

/// Whether it is given now; a yes is counted. Never before the server has told the time.
bool ShouldFallbackAdError();

/// In Unix seconds; 0 if there was none.
int64_t LastFallbackTime();
void SetLastFallbackTime(int64_t time);
/// How many were given today.
int GetDailyCount();
void ResetDailyCount();

/// Seconds between two.
int IntervalConfig();
int DailyCountLimit();

}  // namespace game::FallbackHandler
