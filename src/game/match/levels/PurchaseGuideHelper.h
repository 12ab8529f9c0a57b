#pragma once

/// Limits how often a day the home page leads players of the three-match levels to the store.
namespace game::PurchaseGuideHelper {

/// Returns true at the first call of the day, once the player has come far enough.
bool CheckShouldShowOnMainUIOpen();
bool IsReachShowTimesLimit();
void AddShowTimeCount();
void AddBackFrom3MatchCount();

}  // namespace game::PurchaseGuideHelper
