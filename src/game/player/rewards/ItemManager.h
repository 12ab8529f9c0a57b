#pragma once

#include <string>

#include "game/player/ServerItemData.h"

/// Rewards with ids of the server: 1 lives, 2 diamonds, 3 coins, 4 to 12 boosters, 101 seconds of free lives, 102 to
/// 106 seconds of boosters.
namespace game::ItemManager {

/// Logs an error for an unknown id.
void GetReward(const ServerItemData& item, const std::string& source);
/// How much of it the player has now.
int RewardNum(int id);

}  // namespace game::ItemManager
