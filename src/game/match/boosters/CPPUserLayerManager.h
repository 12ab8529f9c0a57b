#pragma once

#include "game/match/MatchKinds.h"

/// Prices of boosters in gems. Only players who came through a paid campaign pay with gems. Everybody else watches ads.
namespace game::CPPUserLayerManager {

inline constexpr int BombCombinationPrice = 1500, CombinationExchangeMaxTimes = 999999999;

bool DiamondExchange();
// Which boosters they can buy
bool HasBottomBooster();       ///< one of those used during a level
bool HasMultiBottomBooster();  ///< several of these at once
bool HasBoardBooster();        ///< those that are taken along

/// How many combinations were bought today, by the server's clock.
int CombinationExchangeNum();
void SetCombinationExchangeNum(int count);

/// Returns 0 if the booster has no price.
int GetCandyBoosterPrice(CandyBoosterType type);

}  // namespace game::CPPUserLayerManager
