#pragma once

#include "game/passes/season/GamePassProxy.h"

namespace game {

/// Puts the player in the middle of a season, to look at the pages of a pass.
void StartSampleSeason(const PassEdition& edition);

}  // namespace game
