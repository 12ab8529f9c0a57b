/*
 * Decides which of several answers in a row holds for this player: by experiment, campaign,
 * country or merge level. Small helpers choose between two columns, and functions that belong
 * together use the same helper, so that ids and counts come from the same group. Orders that leave
 * their items or coins open are passed on to MergeOrderProxy. GetOtherBoundData can also write,
 * because it has the player's energy stored the first time a task is asked about.
 */
#include "game/data/DataTableABExtension.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/TableUtil.h"
#include "game/merge/board/MergeGameUtility.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/BranchStoryProxy.h"

namespace game {
namespace {

constexpr std::string_view kEnergyBox = "I1_01";

/// Which of two columns a player has under the energy experiment.
const std::string& OfEnergyExperiment(const std::string& usual, const std::string& inExperiment) {
  // The result refers to one of the two arguments, so both must outlive it. Callers pass columns
  // of a row, not temporaries.
  return ABTestHelper::Instance().IsEnergy21900Exp() ? inExperiment : usual;
}
const std::string& OfBranchStories(const std::string& usual, const std::string& ofPayingPlayers) {
  // Either condition is enough for the second column.
  return BranchStoryProxy::InVersion(1) || CampaignHelper::Instance().IsCppUser() ? ofPayingPlayers : usual;
}

/// What the energy boxes give and how long they last in an experiment of their own.
struct EnergyBox {
  std::string_view configId;
  std::vector<int> weights;
  int life = 0;  ///< 0: that of the row
};
// Null outside the experiment and for boxes that are not in the list; callers then go by the row.
// The list is static, so the pointer stays valid.
const EnergyBox* FindEnergyBox(const DRMergeBox& box) {
  static const EnergyBox boxes[] = {{kEnergyBox, {90, 10}, 3}, {"I1_02", {78, 15, 7}}, {"I1_03", {87, 8, 5}}};
  if (ABTestHelper::Instance().EnergyBox() != 1) return nullptr;
  const auto found =
      std::find_if(std::begin(boxes), std::end(boxes), [&](const auto& one) { return one.configId == box.ConfigId; });
  return found == std::end(boxes) ? nullptr : found;
}

/// Remembered for good by the first question.
int EnergyAtFirstShow(int taskId) {
  UserProxy& user = User();
  const std::string key = engine::ToText(taskId);
  // A stored value wins over the present energy. Without this, the rewards of a task could change
  // between two calls as the player spends energy.
  if (const int* remembered = user.Model().TaskFirstShowEnergy.Find(key)) return *remembered;
  const int energy = MergeGameUtility::GetPowerTotal();
  user.SetTaskEnergy(key, energy);
  return energy;
}

}  // namespace

namespace DataTableABExtension {

const std::string& GetOtherReward(const DRMergeLevel& level) {
  return OfEnergyExperiment(level.OtherReward, level.OtherRewardExp);
}

const std::string& GetOtherRewardNum(const DRMergeLevel& level) {
  return OfEnergyExperiment(level.OtherRewardNum, level.OtherRewardNumExp);
}

TaskReward GetOtherBoundData(const DRTaskList& task) {
  const std::string& ids = OfEnergyExperiment(task.OtherBounds, task.OtherBoundsExp);
  // A task without rewards returns before its energy is asked for, so nothing is stored and
  // whenEnergyVal stays -1.
  if (ids == "null") return {};
  TaskReward reward{engine::Split(ids, ','),
                    engine::Split(OfEnergyExperiment(task.OtherBoundNum, task.OtherBoundNumExp), ','),
                    EnergyAtFirstShow(task.Id)};
  // The limit itself already counts as too much: with a limit of 400, 399 keeps the energy box and
  // 400 loses it.
  if (reward.whenEnergyVal < DRCommonConfigHelper::TaskAndLevelUpGainEnergyLimit()) return reward;
  const auto box = std::find(reward.ids.begin(), reward.ids.end(), kEnergyBox);
  if (box == reward.ids.end()) return reward;
  // Kept as an index, because the counts are a vector of their own and belong to the ids by place.
  // Ids "A2_03,I1_01" with counts "1,2" become "A2_03" with "1".
  const auto place = box - reward.ids.begin();
  // The counts may be fewer than the ids, and then there may be none to erase at this place.
  if (place < std::ssize(reward.counts)) reward.counts.erase(reward.counts.begin() + place);
  reward.ids.erase(box);
  reward.isDeleteEnergyBox = true;
  return reward;
}

std::string GetNeedItemString(const DRMergeOrder& order) {
  return IsDynamicOrder(order.NeedItemsStr) ? MergeOrderProxy::GetDynamicOrderNeedItemString(order)
                                            : order.NeedItemsStr;
}

bool IsDynamicOrder(std::string_view needItems) {
  // An empty text counts as well, and "auto" in upper or lower case.
  return needItems.empty() || engine::Lower(needItems) == "auto";
}

bool IsOrderReady(const DRMergeOrder& order) {
  return !IsDynamicOrder(order.NeedItemsStr) || MergeOrderProxy::HashDynamicInfo(order.OrderId);
}

int GetRewardCoin(const DRMergeOrder& order) {
  // Only a negative number leaves the coins to the proxy; 0 is taken as written.
  return order.RewardCoin >= 0 ? order.RewardCoin : MergeOrderProxy::GetRewardCoin(order);
}

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter) {
  const std::string& text = OfBranchStories(chapter.NeedItemString, chapter.NeedItemStringCPP);
  return DataTableUtils::ParseStringIntArray(text, ';', ',');
}

const std::string& GetReward(const DRMBranchStory& chapter) {
  return OfBranchStories(chapter.Reward, chapter.RewardCPP);
}

int GetUnlockLevel(const DRMBranchStory& chapter) {
  const bool early = ABTestHelper::Instance().BranchStoryExpGroup() == ABTestHelper::Exp2;
  return early ? chapter.UnlockLevel_exp : chapter.UnlockLevel;
}

std::vector<const DRMBranchStory*> GetBranchStories(const DRMBranchStoryBatch& batch) {
  return TableUtil<DRMBranchStory>::GetDataRows(
      [&](const DRMBranchStory& chapter) { return chapter.BatchId == batch.Id; });
}

const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& box, bool isInOrder) {
  // The experiment comes first, so for its boxes isInOrder makes no difference.
  if (const EnergyBox* other = FindEnergyBox(box)) return other->weights;
  return isInOrder ? box.ImproveCreatedItemsWeight : box.CreatedItemsWeight;
}

int GetBoxLife(const DRMergeBox& box) {
  const EnergyBox* other = FindEnergyBox(box);
  // In the experiment only I1_01 has a life of its own, which is 3. The others have 0 there and
  // keep the life of their row.
  return other && other->life > 0 ? other->life : box.Life;
}

int GetDNum(const DRGamepassTaskExp& task) {
  if (task.TaskNum_new.empty()) return task.Num;
  const int level = User().MergeLevel();
  for (const std::string& entry : engine::Split(task.TaskNum_new, ';')) {
    // An entry is an amount and a range of levels, both ends included. With "5,1-10;8,11-20",
    // level 12 passes over the first entry and gives 8. The first range that fits wins, and a
    // level outside all of them gets task.Num.
    const std::vector<std::string> parts = engine::Split(entry, ',');
    const Vector2Int levels = DataTableUtils::ParseVector2Int(parts.back(), '-');
    if (levels.x <= level && level <= levels.y) return engine::Parse<int>(parts.front());
  }
  return task.Num;
}

}  // namespace DataTableABExtension

std::string DRMergeStoryRewardHelper::GetRewardsByID(int id) {
  const auto& table = RequireTable<DRMergeStoryReward>();
  const DRMergeStoryReward* row = table.Get(id);
  // This also covers a gap between ids, not just ids past the end. If no row is found here either,
  // the text is empty.
  if (!row) row = table.WithLargestId();
  return row ? OfEnergyExperiment(row->Reward, row->RewardExp) : "";
}

int DRTaskListExtension::GetUnlockCost(const DRTaskList& task) {
  constexpr int kDiscount = 22;
  const UserProxy* user = ProxyManager::Get<UserProxy>();
  // The discount needs all of these: a user, the finished task and the country. Otherwise the full
  // cost holds.
  if (!user || !user->Model().IsFinishExpTask || !CampaignHelper::Instance().IsSpecialCountry()) return task.UnlockCost;
  const float discount = DataTableUtils::GetCommonConfigFloat(kDiscount, 0);
  // Rounded up, so that a share taken off never makes a cost of 1 or more free unless it is the
  // whole: 7 with a discount of 0.3 is 4.9 and costs 5. Costs below 1 stay as they are.
  return task.UnlockCost < 1 ? task.UnlockCost : static_cast<int>(std::ceil((1 - discount) * task.UnlockCost));
}

}  // namespace game
