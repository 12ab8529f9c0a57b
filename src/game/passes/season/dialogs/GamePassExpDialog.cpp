#include "game/passes/season/dialogs/GamePassExpDialog.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"

namespace game {

engine::Value GamePassExpDialog::Sample() {
  StartSampleSeason(kLanternPass);
  return Home;
}

void GamePassExpDialog::BeforeScaleAnimation(const engine::Value& userData) {
  SeasonPass& pass = Pass();
  const bool rewardsWait = !pass.Boxes().CheckDailyReward() && pass.Levels().CheckHaveRewardCanClaim();
  ShowTab(userData.Get<int>() == Counter || !rewardsWait);
  PassScreen::BeforeScaleAnimation(userData);
}

void GamePassExpDialog::ClickTaskBtn() {
  ShowTab(true);
  Pass().SetRefreshTaskShowInPageSaw();
}

void GamePassExpDialog::ShowTab(bool tasks) {
  constexpr auto kTasks = "66150", kRewards = "62002";
  showsTasks_ = tasks;
  for (engine::SceneObject* part : {TaskPanel.Get(), TaskOn.Get(), RewardOff.Get()}) part->SetActive(tasks);
  for (engine::SceneObject* part : {RewardPanel.Get(), RewardOn.Get(), TaskOff.Get()}) part->SetActive(!tasks);
  Title->SetText(LocalText(tasks ? kTasks : kRewards));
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
  rewardTaskItem->Fresh(Pass().Boxes());
  taskFinishedGo->SetActive(Pass().Tasks().GetHadFinishedDaliyTask());
  CheckRedPoint();
  if (showsTasks_) Pass().SetRefreshTaskShowInPageSaw();
  TLog::ThinkingShowPageGamePassExp();
  TLog::GamePassExpShow(Pass().Tasks().GetFinishedTask());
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
      .Append(engine::Tween(*RewardBtn).Scale(1, kSeconds));
}

}  // namespace game
