#pragma once

#include <string>

#include "game/player/ServerItemData.h"

/// Rewards that the server numbers: 1 lives, 2 diamonds, 3 coins, 4 to 12 boosters, 101 lives that cost nothing for so
/// many seconds, 102 to 106 boosters for so many seconds.
namespace game::ItemManager {

/// Unknown ids are logged.
void GetReward(const ServerItemData& item, const std::string& source);
/// How much of it the player has now.
int RewardNum(int id);

}  // namespace game::ItemManager
