#include "game/passes/season/dialogs/PassScreen.h"

#include <algorithm>
#include <memory>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/base/text/Numbers.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Every.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/MergeItemAnimation.h"

namespace game {

void PassScreen::OnOpen(const engine::Value& userData) {
  TrackPage::OnOpen(userData);
  AddEventListener(EventId::PassTaskAdded, engine::On<&PassScreen::OnTaskAdded>(this));
  Start(engine::Every(1, [this] { Update(); }));
}

void PassScreen::OnClose(bool isShutdown, const engine::Value& userData) {
  TrackPage::OnClose(isShutdown, userData);
  if (!isShutdown) Orders().Changed();  // updates the pass's card beside the guests
}

void PassScreen::BeforeScaleAnimation(const engine::Value&) {
  SeasonPass& pass = Pass();
  pass.RefreshAllTaskWhenDayChange(false);
  ShowLevel(pass.Levels().GetLevelProgress());
  RefreshDisplayedItem();
  RefreshTaskView();
  CentreOn(pass.Levels().NextLevel());
  RestartClock();
  collecting_ = Start(CollectStars());
}

// The season may end and the day may change while the page is open.
void PassScreen::Update() {
  if (!Pass().HasStarted()) return Close();
  Pass().RefreshAllTaskWhenDayChange(false);
  if (std::exchange(tasksChanged_, false)) {
    RestartClock();  // it ran out with the day
    RefreshTaskView();
  }
  const bool isCovered = UIExtension::HasUIForm<RewardDialog>();  // nobody would see the stars
  if (!isCovered && !collecting_.Running() && Pass().Tasks().GetLeftFinishedTask() > 0)
    collecting_ = Start(CollectStars());
}

// Rewards taken here may finish a task. A new day brings other tasks, whoever notices it first.
void PassScreen::OnTaskAdded(engine::Args& args) {
  if (args.Get<int>(0) == edition_.screen) tasksChanged_ = true;
}

void PassScreen::RestartClock() {
  CountDownText->Follow([this] { return SecondsLeft(); });
}

void PassScreen::RefreshDisplayedItem() {
  TrackPage::RefreshDisplayedItem();
  BuyButton->SetActive(!Pass().Model().isVIP);
}

void PassScreen::RefreshTaskView() {
  TaskItems->Fresh(Pass().Tasks(), PassTaskList::Open);
}

// ---- the level

void PassScreen::ShowLevel(const SeasonLevels::Progress& progress) {
  LevelLabel->SetText(engine::ToText(progress.isTop ? progress.level : progress.level + 1));
  ProgressLabel->SetText(progress.isTop ? ""
                                        : engine::ToText(progress.experience) + "/" + engine::ToText(progress.needed));
  ExpFill->SetFill(progress.Part());
  ShowLine(static_cast<float>(progress.level) + (progress.isTop ? 0 : progress.Part()));
}

void PassScreen::GrowLevel(const SeasonLevels::Progress& before) {
  constexpr float kSeconds = 0.25f;
  const SeasonLevels::Progress now = Pass().Levels().GetLevelProgress();
  engine::Tweens::Kill(*ExpFill);
  engine::Sequence growing(ExpFill->Object());
  if (now.level > before.level) {
    growing.Append(engine::Tween(*ExpFill).Fill(1, kSeconds)).Call([this] { ExpFill->SetFill(0); });
  }
  growing.Append(engine::Tween(*ExpFill).Fill(now.Part(), kSeconds));
  growing.OnDone([this, now] { ShowLevel(now); });
}

// ---- stars

engine::Routine PassScreen::CollectStars() {
  constexpr float kDelay = 0.25f, kRowSeconds = 0.5f, kTaskSeconds = 0.75f;
  co_await engine::Seconds(kDelay);
  SeasonPass& pass = Pass();
  for (const int id : pass.Tasks().WaitingTasks()) {
    GamePassTaskModel* task = pass.Tasks().FindTask(id);
    if (!task || !task->IsWaiting()) continue;
    const PassTaskItem* row = TaskItems->Find(id);
    const SeasonLevels::Progress before = pass.Levels().GetLevelProgress();
    const auto isTaken = std::make_shared<bool>(false);
    RewardDialog::Open(pass.Tasks().Collect(*task), [isTaken] { *isTaken = true; });
    co_await engine::Until([&isTaken] { return *isTaken; });
    if (row) FlyStars(*row);
    GrowLevel(before);
    co_await engine::Seconds(kRowSeconds);
    RefreshTaskView();
    co_await engine::Seconds(kTaskSeconds - kRowSeconds);
  }
  RefreshDisplayedItem();
}

// The stars fly from the task, or from the button of the tasks' tab while another tab is open.
void PassScreen::FlyStars(const PassTaskItem& task) {
  const engine::SceneObject& from = !TaskBtn || task.Object().ActiveInTree() ? task.Stars() : *TaskBtn;
  const auto arrived = [page = engine::Ref<PassScreen>(this)](bool) {
    if (page) page->OnStar();
  };
  MergeItemAnimation::SplitAndFly(&from, engine::Pictures::Instance().Find("star-pass"), ExpIcon.Get(), arrived,
                                  Stars());
}

}  // namespace game
