#include "game/passes/season/dialogs/GamePassExpDialog.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"

namespace game {
namespace {

constexpr float kChosen = 1.2f;  // size of the chosen tab's button

}  // namespace

engine::Value GamePassExpDialog::Sample() {
  StartSampleSeason(kLanternPass);
  return Home;
}

void GamePassExpDialog::BeforeScaleAnimation(const engine::Value& userData) {
  SeasonPass& pass = Pass();
  const bool rewardsWait = !pass.Boxes().CheckDailyReward() && pass.Levels().CheckHaveRewardCanClaim();
  const bool isFromCounter = userData.Get<int>() == Counter;
  ShowTab(isFromCounter || !rewardsWait);
  PassScreen::BeforeScaleAnimation(userData);
  if (isFromCounter) TaskList->ScrollToTop();
  RecordVisit();
}

void GamePassExpDialog::OnLedHere() {
  PassScreen::OnLedHere();
  RecordVisit();
}

void GamePassExpDialog::RecordVisit() const {
  TLog::ThinkingShowPageGamePassExp();
  TLog::GamePassExpShow(Pass().Tasks().GetFinishedTask());
}

void GamePassExpDialog::ShowTab(bool tasks) {
  constexpr auto kTasks = "66150", kRewards = "62002";
  constexpr float kSeconds = 0.3f;
  showsTasks_ = tasks;
  for (engine::SceneObject* part : {TaskPanel.Get(), TaskOn.Get(), RewardOff.Get()}) part->SetActive(tasks);
  for (engine::SceneObject* part : {RewardPanel.Get(), RewardOn.Get(), TaskOff.Get()}) part->SetActive(!tasks);
  Title->SetText(LocalText(tasks ? kTasks : kRewards));
  engine::SceneObject &chosen = tasks ? *TaskBtn : *RewardBtn, &other = tasks ? *RewardBtn : *TaskBtn;
  chosen.Place().SetScale(1);
  for (engine::SceneObject* tab : {&chosen, &other}) {
    engine::Tweens::Kill(*tab);
    engine::Tween(*tab).Scale(tab == &chosen ? kChosen : 1, kSeconds);
  }
  RestartClock();
}

int64_t GamePassExpDialog::SecondsLeft() {
  return showsTasks_ ? Pass().Tasks().GetTaskCountDown() : Pass().GetCountDown();
}

void GamePassExpDialog::RefreshDisplayedItem() {
  PassScreen::RefreshDisplayedItem();
  CheckRedPoint();
}

void GamePassExpDialog::RefreshTaskView() {
  PassScreen::RefreshTaskView();
  RewardTaskItem->FreshView(Pass().Boxes());
  TaskFinishedGo->SetActive(Pass().Tasks().GetHadFinishedDaliyTask());
  CheckRedPoint();
}

void GamePassExpDialog::CheckRedPoint() {
  RewardRedPoint->SetActive(Pass().Levels().CheckHaveRewardCanClaim());
  TaskRedPoint->SetActive(Pass().Boxes().CheckDailyReward());
}

// Lets the rewards tab bounce, because stars lead to new rewards.
void GamePassExpDialog::OnStar() {
  constexpr float kSeconds = 0.1f, kLarger = 1.1f;
  engine::Tweens::Kill(*RewardBtn);
  engine::Sequence(*RewardBtn)
      .Append(engine::Tween(*RewardBtn).Scale(kLarger, kSeconds))
      .Append(engine::Tween(*RewardBtn).Scale(showsTasks_ ? 1 : kChosen, kSeconds));
}

}  // namespace game
