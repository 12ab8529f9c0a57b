#pragma once

#include "game/data/rows/PassRows.h"

namespace game::PassTasks {

/// How much of the task is to be done at the player's merge level.
int GetDNum(const DRGamepassTaskExp& task);

}  // namespace game::PassTasks
