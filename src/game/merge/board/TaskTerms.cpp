#include "game/merge/board/TaskTerms.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/StringUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game::TaskTerms {
namespace {

constexpr std::string_view kNothing = "null", kEnergyBox = "I1_01";

// Picks the column that applies to this player under the energy experiment.
const std::string& OfEnergyExperiment(const std::string& usual, const std::string& inExperiment) {
  return ABTestHelper::Instance().IsEnergy21900Exp() ? inExperiment : usual;
}

// Returns the player's energy when the task was first asked about, and saves it on the first call.
int EnergyAtFirstShow(int taskId) {
  UserProxy& user = User();
  const std::string key = engine::ToText(taskId);
  if (const int* remembered = user.Model().TaskFirstShowEnergy.Find(key)) return *remembered;
  const int energy = GetPowerTotal();
  user.SetTaskEnergy(key, energy);
  DebugLog("{0} 当前:{1}->{2}", StringUtil::AddGreenColor("[Task]"), taskId,
           StringUtil::AddGreenColor(engine::ToText(energy)));
  return energy;
}

}  // namespace

int GetUnlockCost(const DRTaskList& task) {
  constexpr float kTolerance = 0.001f;  // rounding error by which a product may exceed a whole number of coins
  const UserProxy* user = ProxyManager::Get<UserProxy>();
  const int whole = std::max(task.UnlockCost, 0);
  if (!user || !user->Model().IsFinishExpTask || !CampaignHelper::Instance().IsSpecialCountry()) return whole;
  if (whole == 0) return whole;
  const float price = (1 - DRCommonConfigHelper::TaskDiscount()) * static_cast<float>(whole);
  return std::max(static_cast<int>(std::ceil(price - kTolerance)), 0);
}

Cost GetOtherCost(const DRTaskList& task) {
  if (task.OtherCost.empty() || task.OtherCost == kNothing) return {};
  return {engine::Split(task.OtherCost, ','), engine::Split(task.OtherCostNum, ',')};
}

NeededItem GetNeededItem(const DRTaskList& task) {
  const Cost cost = GetOtherCost(task);
  NeededItem item;
  for (size_t i = 0; i < cost.ids.size() && !item.IsMissing(); ++i) {
    item = {cost.ids[i], MergeStorageManager::Instance().GetSpecialStorageCount(cost.ids[i]),
            i < cost.counts.size() ? engine::ParseOr(cost.counts[i], 0) : 0};
  }
  return item;
}

// Tasks are numbered in the order of the story.
bool IsStillNeeded(int itemType) {
  const DRTaskList* next = BoardHooks::Instance().NextTask();
  const auto isOfType = [itemType](const std::string& configId) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
    return item && item->ItemType == itemType;
  };
  const auto needsIt = [&](const DRTaskList& task) {
    const std::vector<std::string> ids = GetOtherCost(task).ids;
    return task.Id >= next->Id && std::any_of(ids.begin(), ids.end(), isOfType);
  };
  return next && FindRow<DRTaskList>(needsIt);
}

const DRTaskList* PayableTask() {
  const int coins = User().Model().CoinCount;
  std::vector<const DRTaskList*> tasks = BoardHooks::Instance().CurrentTasks();
  tasks.resize(std::min(tasks.size(), kOffered));
  const auto payable = std::find_if(tasks.begin(), tasks.end(), [coins](const DRTaskList* task) {
    const Cost items = GetOtherCost(*task);
    return GetUnlockCost(*task) <= coins &&
           (items.ids.empty() || MergeStorageManager::Instance().IsEnoughStorageItems(items.ids, items.counts));
  });
  return payable == tasks.end() ? nullptr : *payable;
}

int GetPowerTotal() {
  const PowerProxy* power = ProxyManager::Get<PowerProxy>();
  int total = power ? power->PowerCount() : 0;
  for (const std::string& configId : BoardHooks::Instance().WaitingRewards()) {
    if (configId == kEnergyBox) total += DRCommonConfigHelper::EnergyBoxTransformVal();
  }
  return total;
}

TaskReward GetOtherBoundData(const DRTaskList& task) {
  const std::string& ids = OfEnergyExperiment(task.OtherBounds, task.OtherBoundsExp);
  if (ids == kNothing) return {};
  TaskReward reward{engine::Split(ids, ','),
                    engine::Split(OfEnergyExperiment(task.OtherBoundNum, task.OtherBoundNumExp), ','),
                    EnergyAtFirstShow(task.Id)};
  if (reward.whenEnergyVal < DRCommonConfigHelper::TaskAndLevelUpGainEnergyLimit()) return reward;
  const auto box = std::find(reward.ids.begin(), reward.ids.end(), kEnergyBox);
  if (box == reward.ids.end()) return reward;
  const auto place = box - reward.ids.begin();
  if (place < std::ssize(reward.counts)) reward.counts.erase(reward.counts.begin() + place);
  reward.ids.erase(box);
  reward.isDeleteEnergyBox = true;
  return reward;
}

const std::string& GetOtherReward(const DRMergeLevel& level) {
  return OfEnergyExperiment(level.OtherReward, level.OtherRewardExp);
}

const std::string& GetOtherRewardNum(const DRMergeLevel& level) {
  return OfEnergyExperiment(level.OtherRewardNum, level.OtherRewardNumExp);
}

std::string GetRewardsByID(int chapterId) {
  const auto& table = RequireTable<DRMergeStoryReward>();
  const DRMergeStoryReward* row = table.Get(chapterId);
  if (!row) row = table.WithLargestId();
  return row ? OfEnergyExperiment(row->Reward, row->RewardExp) : "";
}

}  // namespace game::TaskTerms
