#pragma once

#include "game/core/utils/TimeUtils.h"

/// Limits how often the player gets a reward without an ad because none was available.
namespace game::FallbackHandler {

/// Decides whether to give the reward now, and counts it if so. Always false until the server time is known.
bool ShouldFallbackAdError();

/// Returns TimeUtils::kNever if no reward was given without an ad yet.
sys_seconds LastFallbackTime();
void SetLastFallbackTime(sys_seconds time);
/// Number of rewards given without an ad today.
int GetDailyCount();
void AddDailyCount();
void ResetDailyCount();

/// Minimum seconds between two such rewards.
int IntervalConfig();
int DailyCountLimit();

}  // namespace game::FallbackHandler
