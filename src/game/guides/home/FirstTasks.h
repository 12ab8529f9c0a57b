#pragma once

#include "game/player/lessons/UIGuideProxy.h"

/// The way of a new player: from the home page to his tasks, to the counter for coins, and back, until he has paid two.
namespace game::FirstTasks {

/// What comes next. It follows what the player has and did, whatever was shown to him, and whenever he stopped.
MergeUIMainForceGuideState Next();
/// He knows the way now.
void Finish();

}  // namespace game::FirstTasks
