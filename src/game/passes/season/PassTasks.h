#pragma once

#include "game/data/rows/PassRows.h"

namespace game::PassTasks {

/// Nobody is asked for what he can't do: once the story is nearly read, no level can be raised any more, and something
/// else is asked instead.
bool IsForThisPlayer(const DRGamepassTaskExp& task);
/// How much of the task is to be done at the player's merge level.
int GetDNum(const DRGamepassTaskExp& task);

}  // namespace game::PassTasks
