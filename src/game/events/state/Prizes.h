#pragma once

#include "game/player/rewards/RewardHelper.h"

namespace game {

/// Reads the prize in a row's Reward_ and Num_ columns.
template <class Row>
RewardHelper::Counts PrizeIn(const Row& row) {
  RewardHelper::Counts prize;
  for (int i = 0; i < row.Reward_Count(); ++i) {
    if (row.GetNum_At(i) > 0) prize.emplace_back(row.GetReward_At(i), row.GetNum_At(i));
  }
  return prize;
}

}  // namespace game
