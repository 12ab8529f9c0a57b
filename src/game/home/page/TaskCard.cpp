#include "game/home/page/TaskCard.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/base/text/Numbers.h"
#include "engine/ui/Group.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/TaskDataHelper.h"
#include "game/tasks/shortage/HeldOfNeeded.h"

namespace game {
namespace {

std::string Percent(float share) {
  return engine::ToText(static_cast<int>(share * 100)) + "%";
}

}  // namespace

void TaskCard::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::CoinAnimationDone, engine::On<&TaskCard::OnCoins>(this));
  EventManager::Instance().AddEventListener(EventId::TaskSectionSwitched, engine::On<&TaskCard::OnTask>(this));
  Refresh();
}

void TaskCard::ShowProgress() {
  const float progress = TaskDataHelper::GetProgress();
  TxtTaskProgress->SetText(Percent(progress));
  engine::Tweens::Kill(*ImgTaskProgress);
  ImgTaskProgress->SetFill(progress);
}

void TaskCard::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::CoinAnimationDone, engine::On<&TaskCard::OnCoins>(this));
  EventManager::Instance().RemoveEventListener(EventId::TaskSectionSwitched, engine::On<&TaskCard::OnTask>(this));
}

void TaskCard::Refresh() {
  constexpr auto kToBeContinued = "10253";
  const DressUpManager& tasks = DressUpManager::Instance();
  const bool awaitsChapter = tasks.AwaitsNextChapter();
  const auto* chapter = FindRow<DRCharacterDirSys>(User().Model().ChapterID);
  ChapterName->SetText(awaitsChapter ? LocalText(kToBeContinued)
                       : chapter     ? CellText(chapter->ChapterTitleLocalID, chapter->ChapterTitle)
                                     : "");
  TaskProgress->SetActive(ABTestHelper::Instance().TaskAddProgress() > 0);
  NextChapter->SetActive(awaitsChapter);
  const DRTaskList* next = TaskTerms::PayableTask();
  if (!next && !awaitsChapter && tasks.GetCurrentTaskModel()) next = tasks.GetCurrentTaskModel()->task;
  const bool isDone = !next && !awaitsChapter && TaskDataHelper::GetProgress() >= 1;
  ChapterDone->SetActive(isDone);
  if (isDone) GrowBar();  // a chapter's last task changes no look from which progress could fly here
  ShowTask(next);
  ShowTip();
}

void TaskCard::ShowTask(const DRTaskList* task) {
  constexpr auto kFree = "10236";
  NextTask->SetActive(task != nullptr);
  if (!task) return;
  const int price = TaskTerms::GetUnlockCost(*task);
  engine::ShowPicture(*TaskIcon, task->TaskListSprite);
  TaskName->SetText(CellText(task->NameLocalID, task->Name));
  const TaskTerms::NeededItem tool = TaskTerms::GetNeededItem(*task);
  const bool awaitsTool = tool.IsMissing() && price <= User().Model().CoinCount;  // only the tool is missing
  if (awaitsTool) {
    TaskCoin->SetSprite(GetItemUISprite(tool.id));
  } else {
    TaskCoin->SetPicture("coin");
  }
  TaskCoin->Object().SetActive(price > 0 || awaitsTool);
  TaskPrice->SetText(awaitsTool  ? HeldOfNeeded(tool.held, tool.needed)
                     : price > 0 ? engine::ToText(price)
                                 : LocalText(kFree));
}

void TaskCard::ShowTip() {
  constexpr float kFaint = 0.3f, kSeconds = 1.4f;
  const DressUpManager& tasks = DressUpManager::Instance();
  const DressUpSectionModel* first = tasks.AwaitsNextChapter() ? nullptr : tasks.GetCurrentTaskModel();
  const bool canPay = first && tasks.CanPay(first->task->Id) == DressUpManager::Payment::Done;
  if (TaskTip->Active() == canPay) return;
  auto& group = TaskTip->GetOrAdd<engine::Group>();
  engine::Tweens::Kill(group);
  group.SetAlpha(1);
  TaskTip->SetActive(canPay);
  if (canPay) engine::Tween(group).Alpha(kFaint, kSeconds / 2).Loops(-1, engine::Loop::ThereAndBack);
}

void TaskCard::GrowProgress() {
  GrowBar();
  Refresh();
}

void TaskCard::GrowBar() {
  const float progress = TaskDataHelper::GetProgress();
  const engine::Motions::Pace pace = engine::Motions::PaceOf("bar");
  TxtTaskProgress->SetText(Percent(progress));
  engine::Tweens::Kill(*ImgTaskProgress);
  engine::Tween(*ImgTaskProgress).Fill(progress, pace.seconds).Ease(pace.ease);
}

void TaskCard::ShowArrow(bool show) {
  if (TaskArrow->Active() == show) return;
  engine::Tweens::KillAll(*TaskArrow);
  TaskArrow->SetActive(show);
  if (show) engine::Motions::Play(*TaskArrow, "arrow");
}

}  // namespace game
