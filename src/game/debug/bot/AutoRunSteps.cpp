// What the bot does in each step. See AutoRunGame.h for an overview.
#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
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

namespace game {
namespace {

using engine::Seconds;

// Returns the looks to choose from. There are none once somebody has closed the page.
std::vector<HomeTaskSkinCell*> OfferedLooks() {
  const ChangeSkinView* choice = CurrentScreen::SkinChoice();
  return choice ? choice->Object().GetBelow<HomeTaskSkinCell>() : std::vector<HomeTaskSkinCell*>();
}

bool IsReached(int target, int now) {
  return target != 0 && now >= target;
}

bool IsOrderReached(int target) {
  const MergeOrderProxy::Rows& shown = Orders().Line().LastShowOrders();
  return IsReached(target, Orders().MaxFinishOrderId()) ||
         std::any_of(shown.begin(), shown.end(), [=](const auto* order) { return order->OrderId == target; });
}

// Returns the first task that the player has the coins for, or else the first. The bot leaves the counter as soon as
// one of them can be paid, so if it insisted on another, it would walk back and forth for ever.
TaskCell* ChooseTask(const TaskDialog& dialog, bool buysItems) {
  using Payment = DressUpManager::Payment;
  const auto cells = dialog.Object().GetBelow<TaskCell>();
  const auto payable = std::find_if(cells.begin(), cells.end(), [=](const TaskCell* cell) {
    const Payment payment = DressUpManager::Instance().CanPay(cell->Model().task->Id);
    return payment == Payment::Done || (buysItems && payment == Payment::ItemsMissing);
  });
  return payable == cells.end() ? dialog.GetTaskGuideCell() : *payable;
}

}  // namespace

// ---- finding the way

// The order matters: a dialog comes before the page below it.
std::optional<AutoRunGame::EGameStep> AutoRunGame::StepOnScreen() {
  constexpr std::pair<bool (*)(), EGameStep> kScreens[] = {
      {CurrentScreen::IsInStory, EGameStep::StoryScene},
      {CurrentScreen::IsAtCounter, EGameStep::MergeGame},
      {CurrentScreen::IsAtTaskFeedback, EGameStep::TaskFeedback},
      {CurrentScreen::IsAtChapterFinish, EGameStep::ChapterFinish},
      {CurrentScreen::IsAtTasks, EGameStep::TaskDialog},
      {CurrentScreen::IsChoosingSkin, EGameStep::ChooseSkin},
      {CurrentScreen::IsHome, EGameStep::None},
  };
  const auto here = std::find_if(std::begin(kScreens), std::end(kScreens), [](auto& screen) { return screen.first(); });
  return here == std::end(kScreens) ? std::nullopt : std::optional(here->second);
}

struct AutoRunGame::Detour {
  bool (*isHere)();
  engine::Routine (AutoRunGame::*handle)();
};
const AutoRunGame::Detour AutoRunGame::kDetours[] = {
    {CurrentScreen::IsAtLaunchPage, &AutoRunGame::HandleStart},
    {CurrentScreen::IsInLevels, &AutoRunGame::HandleLevels},
    {[] { return SpecialTaskDialog::Shown() != nullptr; }, &AutoRunGame::HandleSpecialTask},
};

engine::Routine AutoRunGame::Await(bool (*isDone)()) {
  constexpr double kLook = 0.1;
  while (!isDone()) {
    const auto detour = std::find_if(std::begin(kDetours), std::end(kDetours), [](auto& one) { return one.isHere(); });
    const EGameStep here = StepOnScreen().value_or(EGameStep::None);
    if (here != EGameStep::None && here != lastStep_) {
      curStep_ = here;
      handler_.Stop();
    } else if (detour != std::end(kDetours)) {
      co_await (this->*detour->handle)();
    } else {
      DismissPopUps();
    }
    co_await Seconds(kLook);
  }
}

engine::Routine AutoRunGame::HandleStart() {
  engine::World::Instance().FindByName("PlayButton")->Get<engine::Button>()->Click();
  co_await Seconds(1);
}

// Leaves the levels, because the story doesn't need them.
engine::Routine AutoRunGame::HandleLevels() {
  DismissPopUps();
  LevelRun::Leave();
  ThreeMatchUtils::BackToMain(false);
  co_await Seconds(1);
}

engine::Routine AutoRunGame::HandleSpecialTask() {
  constexpr double kBetween = 0.5;
  co_await Seconds(kBetween);
  if (SpecialTaskDialog* task = SpecialTaskDialog::Shown()) task->TapNext();
}

// ---- at home

engine::Routine AutoRunGame::CoHandleHome() {
  constexpr double kOpening = 0.35;
  report_.ReportIfDue();
  co_await Await(IsHome);
  const int target = Setting::TargetLevel.Get();
  if (IsReached(target, User().MergeLevel())) {
    FinishAt("已到达设定等级:{0}", target);
    co_return;
  }
  UIMainForm::Find()->ClickTaskBtn();
  co_await Seconds(kOpening);
  co_await Await(CurrentScreen::IsAtTasks);
  curStep_ = EGameStep::TaskDialog;
}

engine::Routine AutoRunGame::CoHandleTaskDialog() {
  constexpr double kReading = 0.75, kAnswer = 0.5;
  const bool buysNothing = Parameter().BuysNothing;
  CloseInterferingForms();
  co_await Seconds(kReading);
  curStep_ = EGameStep::None;
  const auto* dialog = UIExtension::GetUIForm<TaskDialog>();
  TaskCell* task = dialog ? ChooseTask(*dialog, !buysNothing) : nullptr;
  if (!task) co_return;
  if (!buysNothing) GrantTaskItems(*task->Model().task);
  task->Click();
  co_await Seconds(kAnswer);
  storyFinished_ = DressUpManager::Instance().AwaitsNextChapter();  // the dialog has just said so
  if (storyFinished_) co_return;
  if (auto* shortage = UIExtension::GetUIForm<NotEnoughCoinDialog>()) {
    curStep_ = EGameStep::MergeGame;
    shortage->OnClickStart();
    co_return;
  }
  if (auto* shortage = UIExtension::GetUIForm<NotEnoughItemDialog>()) {
    curStep_ = EGameStep::MergeGame;
    shortage->OnClickPlay();
    co_return;
  }
  co_await Await(IsHome);
}

engine::Routine AutoRunGame::CoHandleChooseSkin() {
  constexpr double kBetween = 0.2, kLook = 0.5;
  co_await Await(CurrentScreen::IsChoosingSkin);
  for (size_t i = 0; i < OfferedLooks().size() && !Parameter().IgnoreTask; ++i) {
    OfferedLooks()[i]->Click();
    co_await Seconds(kBetween);
  }
  const auto looks = OfferedLooks();
  const auto free = std::find_if(looks.begin(), looks.end(), [](const HomeTaskSkinCell* look) {
    return look->CellData() && !IAPLockTaskHelper::IsLockItem(look->CellData()->Id);
  });
  if (free != looks.end()) (*free)->Click();
  co_await Seconds(kLook);
  curStep_ = EGameStep::ConfirmSkin;
}

engine::Routine AutoRunGame::CoHandleConfirmSkin() {
  if (ChangeSkinView* choice = CurrentScreen::SkinChoice()) choice->ConfirmChangeSkinView();
  co_await engine::NextFrame();
  CloseInterferingForms();
  curStep_ = EGameStep::None;
  co_await Await(IsHome);
}

engine::Routine AutoRunGame::CoHandleTaskFeedback() {
  constexpr int kMost = 5;
  constexpr double kReading = 0.5;
  co_await Seconds(kReading);
  for (int i = 0; i < kMost; ++i) {
    auto* comment = UIExtension::GetUIForm<TaskFeedback>();
    if (!comment) break;
    comment->Close();
    co_await Seconds(kReading);
  }
  curStep_ = CurrentScreen::IsChoosingSkin() ? EGameStep::ChooseSkin : EGameStep::None;
}

engine::Routine AutoRunGame::CoHandleChapterFinish() {
  constexpr int kTaps = 3;
  constexpr double kBetween = 0.5;
  CloseInterferingForms();
  co_await Await([] { return UIExtension::HasUIForm<ChapterFinishRewardDialog>(); });
  co_await Seconds(kBetween);
  for (int i = 0; i < kTaps; ++i) {
    co_await Await([] {
      const auto* present = UIExtension::GetUIForm<ChapterFinishRewardDialog>();
      return !present || !present->IsClickDisable();
    });
    if (auto* present = UIExtension::GetUIForm<ChapterFinishRewardDialog>()) present->AutoStoryNextStep();
    co_await Seconds(kBetween);
  }
  co_await Await(CurrentScreen::IsInStory);
  curStep_ = EGameStep::StoryScene;
  engine::Log::Info(engine::Format("[[AutoRunGame]] Story Process {0}/{1}", User().Model().StroyLineHistroy.size(),
                                   User().Model().StoryLineConfig.size()));
}

// ---- in other scenes

engine::Routine AutoRunGame::CoHandleStory() {
  UIExtension::CloseUIForm<ChapterFinishRewardDialog>();
  while (CurrentScreen::IsInStory()) {
    if (Parameter().IgnoreStory) {
      GameEntry::Procedure().Current<ProcedureStoryBaseScene>()->StoryEnd();
      co_await engine::NextFrame();
    } else {
      co_await ReadOn();
    }
  }
  co_await Seconds(1);
  curStep_ = EGameStep::None;
}

engine::Routine AutoRunGame::CoHandleMergeGame() {
  constexpr double kEntering = 20, kLook = 0.5;
  const int target = Setting::TargetOrderId.Get();
  if (target != 0 && IsOrderReached(target)) {
    FinishAt("已到达设定订单完成：{0}", target);
    co_return;
  }
  co_await routines_.StartSafeCoroutine("EnterMergeScene", EnterMergeScene(), kEntering);
  co_await Seconds(kLook);
  curStep_ = EGameStep::None;
  if (!CurrentScreen::IsAtCounter()) co_return;
  CloseInterferingForms();
  TestConfig::IsShowTaskDebugInfo.Set(true);
  TestConfig::IsShowOrderDebugInfo.Set(true);
  co_await (Parameter().BuysNothing ? thrifty_ : counter_).Play();
}

engine::Routine AutoRunGame::EnterMergeScene() {
  constexpr double kLook = 0.1, kCalm = 0.5;
  while (!CurrentScreen::IsAtCounter()) co_await Seconds(kLook);
  co_await Seconds(kCalm);
}

}  // namespace game
