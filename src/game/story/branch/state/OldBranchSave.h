#pragma once

#include "game/story/branch/state/BranchStoryModel.h"

namespace game {

/// A record for every side story of the table, and whatever older versions of the game have saved in another way.
void BringUpToDate(BranchStoryModel& model);

}  // namespace game
