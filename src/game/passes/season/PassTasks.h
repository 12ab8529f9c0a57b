#pragma once

#include "game/data/rows/PassRows.h"

namespace game::PassTasks {

/// Returns how often the task must be done at the player's merge level.
int GetDNum(const DRGamepassTaskExp& task);

}  // namespace game::PassTasks
