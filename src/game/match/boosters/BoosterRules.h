#pragma once

#include <string>

#include "game/match/MatchKinds.h"

/// Explains what boosters do. Players read it before they are asked for gems or to watch an ad.
namespace game::BoosterRules {

/// Returns the explanation in one line, and remembers that the player has read it.
std::string Explain(CandyBoosterType booster);
bool IsKnown(CandyBoosterType booster);

}  // namespace game::BoosterRules
