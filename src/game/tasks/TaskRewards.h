#pragma once

#include "game/data/rows/StoryRows.h"
#include "game/player/rewards/RewardHelper.h"

/// What the player gets for finishing a task.
namespace game::TaskRewards {

struct Offer {
  RewardHelper::Counts rewards;
  size_t shown = 0;                ///< how many of them the player sees beforehand
  int whenEnergyVal = -1;          ///< see TaskTerms::TaskReward
  bool isDeleteEnergyBox = false;  ///< see TaskTerms::TaskReward
};
Offer OfferOf(const DRTaskList& task);

/// Returns the rewards, each with the sources that analytics reports.
RewardList ListOf(const DRTaskList& task, const RewardHelper::Counts& rewards);

}  // namespace game::TaskRewards
