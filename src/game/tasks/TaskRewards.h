#pragma once

#include "game/data/rows/StoryRows.h"
#include "game/player/rewards/RewardHelper.h"

/// What the player gets for finishing a task.
namespace game::TaskRewards {

struct Offer {
  RewardHelper::Counts rewards;
  size_t shown = 0;                ///< so many of them, the first ones, are told before
  int whenEnergyVal = -1;          ///< see TaskTerms::TaskReward
  bool isDeleteEnergyBox = false;  ///< the same
};
Offer OfferOf(const DRTaskList& task);

/// The same with the reasons that the records want.
RewardList ListOf(const DRTaskList& task, const RewardHelper::Counts& rewards);

}  // namespace game::TaskRewards
