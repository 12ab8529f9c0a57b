#pragma once

#include "game/player/lessons/UIGuideProxy.h"

/// Guides a new player from the home page to the tasks, to the counter for coins, and back, until two tasks are paid.
namespace game::FirstTasks {

/// Returns the next step. It depends only on the player's progress, not on which steps were shown before.
MergeUIMainForceGuideState Next();
/// Ends this guide for good.
void Finish();

}  // namespace game::FirstTasks
