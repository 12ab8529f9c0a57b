#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/UITesting.h"
#include "game/dressup/effects/ParticlesManager.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/TaskRewards.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Locks one of the task's looks behind a payment: the one in its row, or a random one. Automatic tests can't pay, so
// they get none.
void AddIAPLockItem(const DRTaskList& task) {
  if (*UITesting) return;
  if (task.IAPLockID > 0) User().AddIAPLockID(task.IAPLockID);
  if (task.IAPLockID != 0 || task.SkinsArr.empty()) return;
  const int count = static_cast<int>(task.SkinsArr.size());
  User().AddIAPLockID(task.SkinsArr[engine::Random::Instance().Range(0, count)]);
}

}  // namespace

DressUpManager::Payment DressUpManager::CanPay(int taskId) const {
  const DressUpSectionModel* open = Find(taskId);
  if (!open) return Payment::NotOpen;
  if (TaskTerms::GetUnlockCost(*open->task) > User().Model().CoinCount) return Payment::CoinsMissing;
  const TaskTerms::Cost items = TaskTerms::GetOtherCost(*open->task);
  const bool hasItems =
      items.ids.empty() || MergeStorageManager::Instance().IsEnoughStorageItems(items.ids, items.counts);
  return hasItems ? Payment::Done : Payment::ItemsMissing;
}

std::optional<DressUpManager::Paid> DressUpManager::PayTask(int taskId) {
  if (CanPay(taskId) != Payment::Done) return std::nullopt;
  const TaskTerms::Cost items = TaskTerms::GetOtherCost(*Find(taskId)->task);
  if (!items.ids.empty()) {
    MergeStorageManager::Instance().CostStorageItems(items.ids, items.counts, [](const ItemRecord& item) {
      ItemReports::ReportCost(*item, TLog::ChessUseScene::OnTask);
    });
  }
  AddIAPLockItem(*Find(taskId)->task);
  return RemoveTask(taskId);
}

DressUpManager::Paid DressUpManager::RemoveTask(int taskId) {
  const DressUpSectionModel* open = Find(taskId);
  if (!open) return {};
  const DRTaskList& task = *open->task;
  std::erase_if(tasks_, [&](const DressUpSectionModel& model) { return model.task == &task; });
  const int price = TaskTerms::GetUnlockCost(task);
  Paid paid{TaskRewards::ListOf(task, TaskRewards::OfferOf(task).rewards), {}};
  User().AddCoin(-price, true, CoinTransferScene::Task, engine::ToText(taskId));
  User().AddFinishTask(taskId);
  EventManager::Instance().NotifyEvent(EventId::TaskFinished, {taskId});
  std::transform(paid.rewards.begin(), paid.rewards.end(), std::back_inserter(paid.flights), Grant);
  TLog::CoinUse("task_unlocked", price);
  TLog::CoinCost("task_unlocked", price);
  TLog::ThinkingTaskComplete(taskId, 0, RewardHelper::GetTLogRewardInfo(paid.rewards));
  return paid;
}

void DressUpManager::FlyToLevelEffect(const engine::SceneObject& from, std::function<void()> callBack) {
  auto* home = HomePage::Find();
  const UGuiForm* dialog = UIExtension::GetUIForm(UIFormType::TaskDialog);
  if (!home || !dialog) {
    engine::Log::Error(home ? "任务弹窗不存在 ，请检查" : "主界面不存在 ，请检查");
    return callBack();
  }
  const int above = engine::RequirePart<engine::Canvas>(dialog->Object()).Order() + 1;
  ParticlesManager::PlayFlyExpParticle(ParticlesManager::TaskCompleteType::Normal, from.Place().World(), above,
                                       [page = engine::Ref(home), callBack = std::move(callBack)] {
                                         if (page) page->UpdateExpProgress(callBack);
                                       });
}

}  // namespace game
