#pragma once

#include "game/passes/season/GamePassProxy.h"

/// Leads from season to season: how one begins, what each day brings, how it ends and what is left then.
namespace game::SeasonFlow {

/// Begins a season or ends one whose time is over, renews the tasks, and tells the player what is new, one thing at a
/// time.
void CheckStartActivity(SeasonPass& pass);
/// From now on, calls CheckStartActivity() also while the player stays on a page.
void Watch();

/// Opens the page of the pass that the player should see first.
void OnClickEntry(SeasonPass& pass);
/// Called when the player was told that the season is over. Offers the unclaimed rewards, then the gold row for the
/// last time, and then begins a new season.
void FinishSeason(SeasonPass& pass);
/// Begins a new season, unless the last one resumes or its gold row is being paid for.
void BeginNextSeason(SeasonPass& pass);

// The gold row. After the end of the season it gives all its rewards at once

/// Registers the gold row of a pass with IAPManager.
void RegisterGoldRow(const PassEdition& edition);
/// Returns the product id in the phone's store.
const std::string& GoldRowProductId();
std::string GoldRowPrice();

}  // namespace game::SeasonFlow
