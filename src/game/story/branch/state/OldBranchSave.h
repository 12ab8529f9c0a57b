#pragma once

#include "game/story/branch/state/BranchStoryModel.h"

namespace game {

/// Adds a record for every side story in the table, and converts what older versions of the game saved in another way.
void MigrateOldSave(BranchStoryModel& model);

}  // namespace game
