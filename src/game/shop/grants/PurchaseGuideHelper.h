#pragma once

/// The guide that leads players of the three-match game to the store.
namespace game::PurchaseGuideHelper {

/// When the home page opens: true the first time of a day, for players who have come far enough.
bool CheckShouldShowOnMainUIOpen();
/// It was shown often enough today.
bool IsReachShowTimesLimit();
void AddShowTimeCount();

}  // namespace game::PurchaseGuideHelper
