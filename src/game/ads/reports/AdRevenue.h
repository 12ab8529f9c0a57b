#pragma once

#include <string>

#include "framework/outside/Ads.h"

namespace game {

/// Reports what an ad has earned. Fractions of a cent are collected until they add up to a cent.
void LogAdImpressionRevenue(const framework::AdEvent& ad, const std::string& placement);
/// Adds to what the player has earned us, and reports each threshold that this reaches. Only the top 10 to 50 per cent
/// of players get there.
void AddToOneDayRevenue(float revenue);

}  // namespace game
