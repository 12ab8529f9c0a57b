// What the bot does on each screen. See AutoRunGame.h for an overview.
#include "engine/scene/World.h"
#include "engine/ui/controls/Button.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/testing/TestConfig.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/DismissPopUps.h"
#include "game/debug/bot/ReadOn.h"
#include "game/debug/bot/TopUp.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/home/UIMainForm.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/play/LevelRun.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/tasks/cells/HomeTaskSkinCell.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/tasks/dialog/TaskFeedback.h"
#include "game/tasks/rewards/ChapterFinishRewardDialog.h"
#include "game/tasks/shortage/NotEnoughCoinDialog.h"
#include "game/tasks/shortage/NotEnoughItemDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

UIMainForm& Home() {
  return *UIMainForm::Find();
}

bool IsReached(int target, int now) {
  return target != 0 && now >= target;
}

// Returns a task that the player can pay for, or else the first. With `buysItems`, only coins have to be there.
TaskCell* ChooseTask(const TaskDialog& dialog, bool buysItems) {
  const auto cells = dialog.Object().GetBelow<TaskCell>();
  const auto payable = std::find_if(cells.begin(), cells.end(), [=](const TaskCell* cell) {
    const DressUpManager::Payment payment = DressUpManager::Instance().CanPay(cell->Model().task->Id);
    return payment == DressUpManager::Payment::Done || (buysItems && payment == DressUpManager::Payment::ItemsMissing);
  });
  return payable == cells.end() ? dialog.GetTaskGuideCell() : *payable;
}

bool IsOrderReached(int target) {
  const MergeOrderProxy::Rows& shown = Orders().Line().LastShowOrders();
  return IsReached(target, Orders().MaxFinishOrderId()) ||
         std::any_of(shown.begin(), shown.end(), [=](const auto* order) { return order->OrderId == target; });
}

}  // namespace

engine::Routine AutoRunGame::HandleTransition() {
  co_await engine::Seconds(0.1);
}

engine::Routine AutoRunGame::HandleStart() {
  engine::World::Instance().FindByName("PlayButton")->Get<engine::Button>()->Click();
  co_await engine::Seconds(1);
}

// ---- at home

engine::Routine AutoRunGame::HandleHome() {
  report_.ReportIfDue();
  DismissPopUps();
  const int target = Setting::TargetLevel.Get();
  if (IsReached(target, User().MergeLevel())) {
    FinishAt("已到达设定等级:{0}", target);
    co_return;
  }
  storyFinished_ = DressUpManager::Instance().AwaitsNextChapter();
  if (storyFinished_) co_return;
  Home().ClickTaskBtn();
  co_await engine::Seconds(0.35);
}

engine::Routine AutoRunGame::HandleTaskDialog() {
  constexpr double kReading = 0.75, kTimeout = 20;
  DismissPopUps();
  co_await engine::Seconds(kReading);
  const auto* dialog = UIExtension::GetUIForm<TaskDialog>();
  TaskCell* task = dialog ? ChooseTask(*dialog, !runParameter_.BuysNothing) : nullptr;
  if (!task) co_return;
  if (!runParameter_.BuysNothing) TopUp::Items(*task->Model().task);
  task->Click();
  co_await engine::Seconds(0.5);
  if (auto* shortage = UIExtension::GetUIForm<NotEnoughCoinDialog>()) {
    shortage->OnClickStart();
  }
  if (auto* shortage = UIExtension::GetUIForm<NotEnoughItemDialog>()) {
    shortage->OnClickPlay();
  }
  co_await routines_.StartSafeCoroutine("TaskIsPaid", UntilGone(UIFormType::TaskDialog), kTimeout);
}

engine::Routine AutoRunGame::UntilGone(int formId) {
  co_await engine::Until([=] { return !UIExtension::HasUIForm(formId); });
}

engine::Routine AutoRunGame::HandleChooseSkin() {
  constexpr double kBetween = 0.2, kLook = 0.5;
  auto& choice = *Home().Object().GetFirstBelow<ChangeSkinView>();
  const auto looks = choice.Object().GetBelow<HomeTaskSkinCell>();
  for (size_t i = 0; i < looks.size() && !runParameter_.IgnoreTask; ++i) {
    looks[i]->Click();
    co_await engine::Seconds(kBetween);
  }
  const auto free = std::find_if(looks.begin(), looks.end(), [](const HomeTaskSkinCell* look) {
    return look->CellData() && !IAPLockTaskHelper::IsLockItem(look->CellData()->Id);
  });
  if (free != looks.end()) (*free)->Click();
  co_await engine::Seconds(kLook);
  choice.ConfirmChangeSkinView();
}

engine::Routine AutoRunGame::HandleSpecialTask() {
  constexpr double kBetween = 0.5;
  co_await engine::Seconds(kBetween);
  if (SpecialTaskDialog* task = SpecialTaskDialog::Shown()) task->TapNext();
}

engine::Routine AutoRunGame::HandleTaskFeedback() {
  constexpr double kReading = 0.5;
  co_await engine::Seconds(kReading);
  if (auto* comment = UIExtension::GetUIForm<TaskFeedback>()) comment->Close();  // others may wait for their turn
  co_await engine::Seconds(kReading);
}

engine::Routine AutoRunGame::HandleChapterFinish() {
  constexpr double kBetween = 0.5;
  DismissPopUps();
  co_await engine::Seconds(kBetween);
  auto* present = UIExtension::GetUIForm<ChapterFinishRewardDialog>();
  if (present && !present->IsClickDisable()) present->AutoStoryNextStep();
}

// ---- other screens

engine::Routine AutoRunGame::HandleStory() {
  if (runParameter_.IgnoreStory) {
    GameEntry::Procedure().Current<ProcedureStoryBaseScene>()->StoryEnd();
    co_await engine::Until([] { return !CurrentScreen::IsInStory(); });
  } else {
    co_await engine::Seconds(ReadOn());
  }
}

engine::Routine AutoRunGame::HandleMergeGame() {
  const int target = Setting::TargetOrderId.Get();
  if (target != 0 && IsOrderReached(target)) {
    FinishAt("已到达设定订单完成：{0}", target);
    co_return;
  }
  DismissPopUps();
  TestConfig::IsShowTaskDebugInfo.Set(true);
  TestConfig::IsShowOrderDebugInfo.Set(true);
  co_await counter_.Play(runParameter_.BuysNothing);
}

// Leaves the levels, because the story doesn't need them.
engine::Routine AutoRunGame::HandleLevels() {
  DismissPopUps();
  LevelRun::Leave();
  ThreeMatchUtils::BackToMain(false);
  co_await engine::Seconds(1);
}

}  // namespace game
