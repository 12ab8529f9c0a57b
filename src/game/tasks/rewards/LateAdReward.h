#pragma once

#include "game/player/rewards/Reward.h"

namespace game {

/// For an ad that multiplies a reward, but was watched to its end only after the player had taken the plain reward:
/// grants and shows the rest.
void GrantLateAdReward(RewardList plain, float multi);

}  // namespace game
