#pragma once

#include "engine/scene/SceneObject.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// Fills `row` with a copy of `cell` for each prize. "Icon" shows its picture, and "Num" the number if there is more
/// than one.
void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row);
/// Claims the rewards left over from the event's last run and lets them fly to the player from the cells of `row`.
/// Returns nothing if they were claimed before.
RewardList ClaimLeft(BoardEvent& event, const engine::SceneObject& row);

}  // namespace game
