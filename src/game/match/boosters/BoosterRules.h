#pragma once

#include <string>

#include "game/match/MatchKinds.h"

/// What boosters do. The player hears it before a film or gems are asked of him.
namespace game::BoosterRules {

/// In a line. From now on he knows it.
std::string Tell(CandyBoosterType booster);
bool IsKnown(CandyBoosterType booster);

}  // namespace game::BoosterRules
