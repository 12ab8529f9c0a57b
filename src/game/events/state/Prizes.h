#pragma once

#include "game/player/rewards/RewardHelper.h"

namespace game {

/// The prize that stands in a row's columns Reward_ and Num_.
template <class Row>
RewardHelper::Counts PrizeIn(const Row& row) {
  RewardHelper::Counts prize;
  for (int i = 0; i < row.Reward_Count(); ++i) {
    if (row.GetNum_At(i) > 0) prize.emplace_back(row.GetReward_At(i), row.GetNum_At(i));
  }
  return prize;
}

}  // namespace game
