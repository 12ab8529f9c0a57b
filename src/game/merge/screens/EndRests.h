#pragma once

#include "game/merge/screens/MergeUIBase.h"

namespace game {

/// Looks at the board every second and ends the rests and bubbles whose time is over.
engine::Routine EndRests(MergeUIBase& screen);

}  // namespace game
