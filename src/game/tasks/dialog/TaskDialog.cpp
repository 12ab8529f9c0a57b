#include "game/tasks/dialog/TaskDialog.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tween.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/LocalText.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/PlayerHooks.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/dialog/ToBeContinueDialog.h"
#include "game/tasks/shortage/NotEnoughCoinDialog.h"
#include "game/tasks/shortage/NotEnoughItemDialog.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/NewUserGuideUI.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr int kMaxCellCount = TaskTerms::kOffered;
constexpr float kCellPitch = 140;

// Returns the position of a task below the upper edge of the paper.
float HeightOfCell(const engine::SceneObject& cell, int slot) {
  return -cell.Place().Height() / 2 - kCellPitch * static_cast<float>(slot);
}

TopBarItem CounterOf(RewardType money) {
  return money == RewardType::Energy ? TopBarItem::Energy
         : money == RewardType::Coin ? TopBarItem::Coins
                                     : TopBarItem::Diamonds;
}

}  // namespace

void TaskDialog::Open(std::string source) {
  FormQueue::Instance().Remove(UIFormType::TaskDialog);  // open it only once, even if it was requested twice
  UIExtension::OpenUIForm<TaskDialog>(std::move(source), true);
}

void TaskDialog::ShowComingSoon() {
  static constexpr int kFreeTask = 1;
  ToBeContinueDialog::Open(
      {.Title = LocalText("10253"), .Content = LocalText("10255"), .IsShowUnlockBtn = true, .ClickCloseAction = [] {
         TLog::ChapterUpgrade("click", kFreeTask);
       }});
  TLog::ChapterUpgrade("show", kFreeTask);
}

// ---- what it shows

void TaskDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  fullHeight_ = Panel->Place().Height();
  SetOpenAnimationCall([this] { CloseBtn->SetInteractable(true); });
}

void TaskDialog::BeforeScaleAnimation(const engine::Value& userData) {
  source_ = userData.Get<std::string>().value_or("");
  busy_ = false;
  CloseBtn->SetInteractable(false);
  DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  // The chapter may have ended while the dialog was waiting in the queue
  if (DressUpManager::Instance().CurrentTaskList().empty()) return UGuiForm::Close();
  // The last look has to be chosen first: only the last paid task is known to await a choice
  if (HomePage* page = HomePage::Find(); page && page->ShowUnchosenTask()) return UGuiForm::Close();
  AddEventListener(EventId::FormClosed, engine::On<&TaskDialog::OnFormClosed>(this));
  AddEventListener(EventId::CoinsChanged, engine::On<&TaskDialog::OnCoins>(this));
  ShowCells();
  ShowTitle();
  TaskProgressView->RefreshUI(false);
  ShowGuides();
  ReportShown();
}

void TaskDialog::ShowCells() {
  const DressUpManager::Tasks& tasks = DressUpManager::Instance().CurrentTaskList();
  const int count = std::min<int>(static_cast<int>(tasks.size()), kMaxCellCount);
  UIExtension::ResumeChildren(count, TaskCell_->Object(), *TaskCellParent, [&](int i, engine::SceneObject& object) {
    auto& cell = *object.Get<TaskCell>();
    cell.Clicked.Clear();
    cell.Clicked.Add(engine::On<&TaskDialog::ClickCell>(this));
    cell.RefreshUI(tasks[i]);
    object.Place().SetAnchored({0, HeightOfCell(object, i)});
  });
  Panel->Place().SetHeight(HeightFor(count));
}

int TaskDialog::ShownCells() const {
  int count = 0;
  for (int i = 0; i < TaskCellParent->ChildCount(); ++i) count += TaskCellParent->Child(i).Active();
  return count;
}

// Returns the height of the paper for this many tasks.
float TaskDialog::HeightFor(int count) const {
  return fullHeight_ - kCellPitch * static_cast<float>(kMaxCellCount - count);
}

void TaskDialog::ShowTitle() {
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  if (!chapter) return;
  Title->SetText(chapter->taskTitle.empty() ? "" : LocalText(chapter->taskTitleLocalId));
  const int section = User().Model().TaskListGroupID;
  const bool hasToast = section < std::ssize(chapter->sections) && !chapter->sections[section].sectionToast.empty();
  BlockText->SetText(hasToast ? LocalText(chapter->sections[section].sectionToast.front()) : "");
}

void TaskDialog::OnDepthChanged(int, int) {
  LiftCounters();
}

void TaskDialog::Lift(TopBarItem item) const {
  HomePage::HighlightTopBarItem(SortingOrder() + 1, item, busy_ ? 0 : FormId());
}

void TaskDialog::LiftCounters() const {
  for (const TopBarItem item : {TopBarItem::Coins, TopBarItem::Level}) Lift(item);
}

TaskCell* TaskDialog::GetTaskGuideCell() const {
  return TaskCellParent->ChildCount() > 0 ? TaskCellParent->Child(0).Get<TaskCell>() : nullptr;
}

void TaskDialog::ShowGuides() {
  constexpr float kGuideDelay = 0.3f;
  DelayAction(kGuideDelay, [] {
    for (const auto step : {NewUserGuideUI::TaskItem1, NewUserGuideUI::TaskItem2}) NewUserGuideUI::ShowGuide(step);
  });
}

void TaskDialog::ReportShown() const {
  std::vector<int> tasks, energies;
  std::vector<std::string> rewards, withoutBox;
  for (int i = 0; i < TaskCellParent->ChildCount(); ++i) {
    const TaskCell& cell = *TaskCellParent->Child(i).Get<TaskCell>();
    if (!cell.Object().Active()) continue;
    tasks.push_back(cell.Model().task->Id);
    rewards.push_back(cell.RewardItems());
    energies.push_back(cell.WhenEnergy());
    withoutBox.push_back(cell.HasDelete() ? "1" : "0");
  }
  TLog::TodoListShow(source_, DressUpManager::Instance().CurrIsFirstTask() ? 0 : 1, tasks, rewards, energies,
                     withoutBox);
  TLog::ThinkingShowPageTask();
}

// ---- a tap on a task

void TaskDialog::ClickCell(TaskCell& cell) {
  if (busy_) return;
  const DressUpSectionModel model = cell.Model();
  DressUpManager& manager = DressUpManager::Instance();
  if (manager.AwaitsNextChapter()) return AnnounceNextChapter();
  const int price = TaskTerms::GetUnlockCost(*model.task);
  const DressUpManager::Payment payment = manager.CanPay(model.task->Id);
  if (payment == DressUpManager::Payment::NotOpen) return;
  ReportClick(model, payment == DressUpManager::Payment::Done);
  for (const auto step : {NewUserGuideUI::TaskItem1, NewUserGuideUI::TaskItem2, NewUserGuideUI::WileyOfficeTaskItem1}) {
    NewUserGuideUI::CloseGuide(step);
  }
  if (payment == DressUpManager::Payment::CoinsMissing) return NotEnoughCoinDialog::Open(*model.task);
  if (payment == DressUpManager::Payment::ItemsMissing) {
    Close();
    return NotEnoughItemDialog::Open(*model.task);
  }
  busy_ = true;
  LiftCounters();
  const Flight coins(Counter::Coins, -price);  // the counter keeps its number until they have arrived
  Start(ShowPaid(cell, model, price, *manager.PayTask(model.task->Id), coins));
}

void TaskDialog::AnnounceNextChapter() {
  PlayerHooks::Instance().AskForEmail(ShowComingSoon) ? Close() : ShowComingSoon();
}

void TaskDialog::ReportClick(const DressUpSectionModel& model, bool paid) const {
  TLog::TodoListClick(source_, paid ? "success" : "fail", TaskTerms::GetUnlockCost(*model.task), model.task->OtherCost,
                      engine::ToText(model.task->Id));
}

// ---- a paid task

engine::Routine TaskDialog::ShowPaid(TaskCell& cell, DressUpSectionModel model, int price, DressUpManager::Paid paid,
                                     Flight spent) {
  constexpr float kChoiceDelay = 0.2f;
  const auto arrives = [self = engine::Ref(this)] {
    if (self) self->arrived_ = true;
  };
  const LandingPlace* coins = price > 0 ? LandingPlace::Find(Goal::Coins) : nullptr;
  arrived_ = false;
  TrailEffectUI::ShowCoin(coins ? &coins->Object() : nullptr, &cell.CoinIcon(), true, arrives);
  co_await engine::Until([this] { return arrived_; });
  spent.Land();

  EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::MainForce});
  TLog::ThinkingUserMissionId(model.task->Id);
  ShowPrices(&cell);
  Start(RemoveCell(cell));
  TaskProgressView->RefreshUI(true);
  arrived_ = false;
  DressUpManager::FlyToLevelEffect(cell.GetStar(), arrives);
  FlyRewards(cell, paid);
  co_await engine::Until([this] { return arrived_; });
  co_await engine::Seconds(kChoiceDelay);
  AfterTask(model, price);
}

void TaskDialog::ShowPrices(const TaskCell* paid) {
  for (int i = 0; i < TaskCellParent->ChildCount(); ++i) {
    TaskCell& cell = *TaskCellParent->Child(i).Get<TaskCell>();
    if (&cell != paid) cell.ShowPrice();
  }
}

// The player may have bought coins in the shop above this dialog.
void TaskDialog::OnCoins(engine::Args&) {
  if (!busy_) ShowPrices();
}

engine::Routine TaskDialog::RemoveCell(TaskCell& cell) {
  constexpr float kSlideSeconds = 0.25f;
  co_await cell.Complete();
  co_await cell.FadeAway();
  for (int i = cell.Object().SiblingIndex() + 1; i < TaskCellParent->ChildCount(); ++i) {
    engine::SceneObject& below = TaskCellParent->Child(i);
    engine::Tween(below).AnchoredY(HeightOfCell(below, i - 1), kSlideSeconds);
  }
  engine::Tween(*Panel).Height(HeightFor(ShownCells() - 1), kSlideSeconds);
}

void TaskDialog::FlyRewards(const TaskCell& cell, const DressUpManager::Paid& paid) {
  if (!paid.rewards.empty()) Lift(TopBarItem::Merge);
  for (size_t i = 0; i < paid.rewards.size(); ++i) {
    const Reward& reward = paid.rewards[i];
    if (reward.RewardType == RewardType::Props) {
      TrailEffectUI::FlyReward(Goal::Items, cell.GetReward(i), {}, MergeItemAnimation::Straight(0.4f, 40),
                               {.picture = RewardHelper::GetRewardSpriteIcon(reward.ConfigId)});
    } else {
      Lift(CounterOf(reward.RewardType));
      TrailEffectUI::FlyReward(reward, cell.GetReward(i), paid.flights[i]);
    }
  }
}

void TaskDialog::AfterTask(const DressUpSectionModel& model, int price) {
  const DRTaskList& task = *model.task;
  TLog::TaskUnlocked(task.Id, price, task.OtherCost, task.IAPLockID < 0 ? "free" : "unlock", task.Name);
  busy_ = false;
  const bool isShown = task.TaskType != TaskTypeFinishChapter && task.TaskType != TaskTypeNewStory;
  if (HomePage* home = isShown ? HomePage::Find() : nullptr) home->RouteToSkinView(model);
  Close();
  DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  EventManager::Instance().NotifyEvent(EventId::CoinAnimationDone);
}

void TaskDialog::Close(bool ignoreCloseAnima) {
  if (!busy_) BaseDialog::Close(ignoreCloseAnima);
}

void TaskDialog::OnFormClosed(engine::Args& args) {
  if (args.Get<int>(0) == UIFormType::UIMainForm) UGuiForm::Close();
}

void TaskDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  busy_ = false;
  if (isShutdown) return;
  for (const TopBarItem item :
       {TopBarItem::Energy, TopBarItem::Diamonds, TopBarItem::Coins, TopBarItem::Merge, TopBarItem::Level}) {
    HomePage::RemoveHighlightTopBarItem(item);
  }
}

}  // namespace game
