#pragma once

#include "engine/scene/SceneObject.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// Fills `row` with a copy of `cell` for each prize. "Icon" shows its picture, and "Num" the number if there is more
/// than one.
void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row);

}  // namespace game
