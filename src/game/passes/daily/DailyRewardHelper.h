#pragma once

/// When to offer the daily reward for an ad.
namespace game::DailyRewardHelper {

/// Whether the reward may be offered now: an ad is ready, and there was no offer today. On a player's first day there
/// is none on the first three visits to the home page.
bool CheckShouldShow();
/// Whether the reward was offered today.
bool IsReachShowTimesLimit();
/// Counts a visit to the home page.
void CheckShouldShowOnMainUIOpen();
/// Records that the reward was offered.
void AddShowTimeCount();

}  // namespace game::DailyRewardHelper
