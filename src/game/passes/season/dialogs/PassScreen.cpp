/*
 * Runs the page of a pass, with its level bar, reward track and task list. OnOpen starts an Update
 * every second, and BeforeScaleAnimation draws the page and starts HandIn. HandIn changes the
 * model at once, then replays the change from copies of the old state and ends with ShowAll, which
 * draws the real one. Meanwhile Update leaves the task list alone, and tasksChanged_ keeps the
 * change for later.
 */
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

void PassScreen::OnFrame(float) {
  if (!Pass().HasStarted()) Close();
}

void PassScreen::BeforeScaleAnimation(const engine::Value&) {
  // Comes before ShowAll, so that a new day's tasks are the ones drawn.
  Pass().RefreshAllTaskWhenDayChange(false);
  ShowAll();
  RestartClock();
  // A routine left from an earlier opening would move the same bar and rows as the new one.
  handingIn_.Stop();
  handingIn_ = Start(HandIn());
}

void PassScreen::ShowAll() {
  const SeasonLevels::Progress progress = Pass().Levels().GetLevelProgress();
  RefreshLvInfo(progress);
  // A tween that still runs would overwrite the fill set below.
  engine::Tweens::Kill(*ExpFill);
  ExpFill->SetFill(progress.Part());
  RefreshDisplayedItem();
  RefreshTaskView();
  CentreOn(Pass().Levels().NextLevel());
}

// The day may change while the page is open.
void PassScreen::Update() {
  Pass().RefreshAllTaskWhenDayChange(false);
  CheckRedPoint();
  // The order matters: while tasks are handed in, the flag isn't read and so isn't cleared, and
  // the list is redrawn by the first Update afterwards.
  if (handingIn_.Running() || !std::exchange(tasksChanged_, false)) return;
  RestartClock();  // it ran out with the day
  RefreshTaskView();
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
  TaskItems->Fresh(Pass().Tasks(), Pass().Tasks().OfToday(), PassTaskList::Open);
}

// ---- the level

void PassScreen::RefreshLvInfo(const SeasonLevels::Progress& progress) {
  // At level 4 with a Part() of 0.3, the label shows 5, the level being worked towards, and the
  // line reaches 4.3. At the top the label shows the level itself and the line ends exactly there.
  LevelLabel->SetText(engine::ToText(progress.isTop ? progress.level : progress.level + 1));
  ProgressLabel->SetText(progress.isTop ? ""
                                        : engine::ToText(progress.experience) + "/" + engine::ToText(progress.needed));
  ShowLine(static_cast<float>(progress.level) + (progress.isTop ? 0 : progress.Part()));
}

void PassScreen::GrowBar(float part) {
  constexpr float kSeconds = 0.25f;
  engine::Tweens::Kill(*ExpFill);
  engine::Sequence growing(ExpFill->Object());
  // A smaller part means that a level was passed: from 0.8 to 0.3 the bar fills to 1, drops to 0
  // and grows to 0.3.
  if (part < ExpFill->Fill()) {
    growing.Append(engine::Tween(*ExpFill).Fill(1, kSeconds)).Call([this] { ExpFill->SetFill(0); });
  }
  growing.Append(engine::Tween(*ExpFill).Fill(part, kSeconds));
}

// ---- finished tasks

// They are handed in at once. The page then shows it task by task: each looks as before until its stars have left.
engine::Routine PassScreen::HandIn() {
  constexpr float kDelay = 0.25f, kRowSeconds = 0.5f, kTaskSeconds = 0.75f, kEndSeconds = 0.5f;
  SetReacting(false);
  SeasonPass& pass = Pass();
  // The tasks and stars are copied before CheckToClaimExp changes them. From 100 stars, tasks
  // worth 20 and 30 then show 120 and 150 in turn.
  std::vector<GamePassTaskModel> shown = pass.Tasks().OfToday();
  int stars = pass.Model().curExp;
  const std::vector<HandedInTask> handedIn = pass.Tasks().CheckToClaimExp();
  co_await engine::Seconds(kDelay);
  for (const HandedInTask& task : handedIn) {
    stars += task.experience;
    const SeasonLevels::Progress progress = pass.Levels().GetLevelProgress(stars);
    RefreshLvInfo(progress);
    GrowBar(progress.Part());
    // Shared with the dialog's callback, which may still be called after this routine has been
    // stopped.
    const auto isTaken = std::make_shared<bool>(false);
    RewardDialog::Open(task.rewards, [isTaken] { *isTaken = true; });
    co_await engine::Until([&isTaken] { return *isTaken; });
    if (const GamePassExpTaskItem* row = TaskItems->Find(task.taskId)) SplitAndFly(*row);
    co_await engine::Seconds(kRowSeconds);
    for (GamePassTaskModel& one : shown) {
      // Only the row of this task takes its current state; the others keep their old look until
      // their turn.
      const GamePassTaskModel* now = pass.Tasks().FindTask(one.taskId);
      if (one.taskId == task.taskId && now) one = *now;
    }
    TaskItems->Fresh(pass.Tasks(), shown, PassTaskList::Open);
    co_await engine::Seconds(kTaskSeconds - kRowSeconds);
  }
  ShowAll();
  co_await engine::Seconds(kEndSeconds);
  SetReacting(true);
}

void PassScreen::SplitAndFly(const GamePassExpTaskItem& task) {
  // The page may be gone when a star arrives, so the callback holds a Ref and tests it.
  const auto arrived = [page = engine::Ref<PassScreen>(this)](bool) {
    if (page) page->OnStar();
  };
  MergeItemAnimation::SplitAndFly(&Source(task), engine::Pictures::Instance().Find("star-pass"), ExpIcon.Get(), arrived,
                                  Stars());
}

}  // namespace game
