#pragma once

#include "engine/scene/SceneObject.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// A copy of the cell for each prize, with its picture in "Icon" and, of more than one, how many in "Num".
void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row);

}  // namespace game
