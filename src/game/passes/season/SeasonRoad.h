#pragma once

#include "game/passes/season/GamePassProxy.h"

/// The way from season to season: how one begins, what each day brings, how it ends and what is left then.
namespace game::SeasonRoad {

/// Begins a season, renews its tasks, ends one whose time is over, and tells what is new: one thing at a time.
void Check(SeasonPass& pass);
/// From now on that also happens while the player stays where he is.
void Watch();

/// Opens whatever of the pass the player should see first.
void Enter(SeasonPass& pass);
/// The end was told: first what is still to be taken, then the gold row for the last time, then a new season.
void LeadOut(SeasonPass& pass);
void BeginAnew(SeasonPass& pass);

// The gold row. After the end of the season it brings at once all that it would have brought

/// Makes that of one pass known to those who take the money.
void PutGoldOnSale(const PassEdition& edition);
/// Of the phone's store.
const std::string& ProductOfGold();
std::string PriceOfGold();

}  // namespace game::SeasonRoad
