#include "game/tasks/TaskRewards.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"

namespace game {
namespace {

// Returns the ids and counts up to the first entry without a valid count.
RewardHelper::Counts CountsOf(const DRTaskList& task, const TaskTerms::TaskReward& reward) {
  RewardHelper::Counts counts;
  for (size_t i = 0; i < reward.ids.size(); ++i) {
    const auto count = i < reward.counts.size() ? engine::TryParse<int>(reward.counts[i]) : std::nullopt;
    if (!count) {
      engine::Log::Error(
          engine::Format("FinishTaskReward() Exception! TaskId: {0}, otherBounds: {1}, otherBoundsNum: {2}", task.Id,
                         task.OtherBounds, task.OtherBoundNum));
      break;
    }
    counts.emplace_back(reward.ids[i], *count);
  }
  return counts;
}

}  // namespace

TaskRewards::Offer TaskRewards::OfferOf(const DRTaskList& task) {
  const TaskTerms::TaskReward reward = TaskTerms::GetOtherBoundData(task);
  const RewardHelper::Counts counts = CountsOf(task, reward);
  Offer offer{RewardHelper::RepairedReward(counts), counts.size(), reward.whenEnergyVal, reward.isDeleteEnergyBox};
  offer.shown = std::min(offer.shown, offer.rewards.size());
  return offer;
}

RewardList TaskRewards::ListOf(const DRTaskList& task, const RewardHelper::Counts& rewards) {
  constexpr int kTaskSource = 4;
  const Reward reasons{.SourceSceneType = PowerSceneType::Task,
                       .CoinTransferScene = CoinTransferScene::Task,
                       .DiamondTransferScene = DiamondTransferScene::Task,
                       .PropsSource = kTaskSource,
                       .ItemGetType = TDGetSourceKey::TaskReward,
                       .PriceType = MergeItemPriceType::Task,
                       .Price = static_cast<float>(TaskTerms::GetUnlockCost(task)),
                       .exParam = "task"};
  RewardList list;
  for (const auto& [id, count] : rewards) list.push_back(RewardHelper::MakeReward(id, count, reasons));
  return list;
}

}  // namespace game
