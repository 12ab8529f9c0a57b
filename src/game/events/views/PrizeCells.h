#pragma once

#include "engine/scene/SceneObject.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// A copy of the cell for each prize, with its picture in "Icon" and, of more than one, how many in "Num".
void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row);
/// What was left of the event's last run is the player's now: it flies to him from those cells. Empty when it was his
/// already.
RewardList TakeLeft(BoardEvent& event, const engine::SceneObject& row);

}  // namespace game
