#pragma once

#include <string>

#include "game/match/MatchKinds.h"

/// Explains what boosters do. Players read it before they are asked for gems or to watch an ad.
namespace game::BoosterRules {

/// Returns the explanation in one line, and remembers that the player has read it.
std::string Explain(CandyBoosterType booster);
/// Does the same for a player who has none yet, and says how to get one.
std::string Offer(CandyBoosterType booster);
bool IsKnown(CandyBoosterType booster);

}  // namespace game::BoosterRules
