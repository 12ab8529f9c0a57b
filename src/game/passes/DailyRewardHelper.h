#pragma once

/// A present for a film, a few times a day.
namespace game::DailyRewardHelper {

bool CheckShouldShow();
/// Counts that the home page was opened.
void CheckShouldShowOnMainUIOpen();

}  // namespace game::DailyRewardHelper
