#pragma once

#include "game/data/rows/PassRows.h"

namespace game::PassTasks {

/// Whether the player can be given `task`. Near the end of the story no more levels can be gained, and another task
/// takes the place of gaining one.
bool IsForThisPlayer(const DRGamepassTaskExp& task);
/// Returns how often the task must be done at the player's merge level.
int GetDNum(const DRGamepassTaskExp& task);

}  // namespace game::PassTasks
