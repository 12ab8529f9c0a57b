#pragma once

#include "game/merge/screens/MergeUIBase.h"

namespace game {

/// Checks the board every second and ends the cooldowns and bubbles whose time is up.
engine::Routine EndCooldowns(MergeUIBase& screen);

}  // namespace game
