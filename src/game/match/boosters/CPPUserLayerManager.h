#pragma once

#include "game/match/MatchKinds.h"

/// What boosters cost in gems. Only players whom a paid campaign has brought pay with them; everybody else watches
/// films.
namespace game::CPPUserLayerManager {

bool DiamondExchange();
/// 0 for one that has no price.
int GetCandyBoosterPrice(CandyBoosterType type);

}  // namespace game::CPPUserLayerManager
