#pragma once

/// How often a day the home page may lead a player of the three-match game to the store.
namespace game::PurchaseGuideHelper {

/// True at the first call of a day, once the player has come far enough.
bool CheckShouldShowOnMainUIOpen();
bool IsReachShowTimesLimit();
void AddShowTimeCount();
void AddBackFrom3MatchCount();

}  // namespace game::PurchaseGuideHelper
