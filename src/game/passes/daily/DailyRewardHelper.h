#pragma once

/// A present for a film, once a day.
namespace game::DailyRewardHelper {

/// One may be offered now: a film is ready, and the player has had none today. On his first day the first three visits
/// to the home page are without.
bool CheckShouldShow();
/// Counts that the home page was opened.
void CheckShouldShowOnMainUIOpen();
/// Counts that one was offered.
void AddShowTimeCount();

}  // namespace game::DailyRewardHelper
