#pragma once

#include "game/match/MatchKinds.h"

/// Prices of boosters in gems. Only players who came through a paid campaign pay with gems. Everybody else watches ads.
namespace game::CPPUserLayerManager {

bool DiamondExchange();
/// Returns 0 if the booster has no price.
int GetCandyBoosterPrice(CandyBoosterType type);

}  // namespace game::CPPUserLayerManager
