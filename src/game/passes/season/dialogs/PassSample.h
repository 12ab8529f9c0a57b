#pragma once

#include "game/passes/season/GamePassProxy.h"

namespace game {

/// For those who want to look at the screens of a pass: the player is in the middle of a season.
void PassSample(const PassEdition& edition);

}  // namespace game
