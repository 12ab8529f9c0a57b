#include "game/passes/season/counter/OrderGamePassExpItem.h"

#include <algorithm>

#include "engine/anim/Motions.h"
#include "engine/base/text/Numbers.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void OrderGamePassExpItem::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::PassTaskAdded,
                                            engine::On<&OrderGamePassExpItem::OnTaskAdded>(this));
}

void OrderGamePassExpItem::OnDisabled() {
  SideCard::OnDisabled();
  EventManager::Instance().RemoveEventListener(EventId::PassTaskAdded,
                                               engine::On<&OrderGamePassExpItem::OnTaskAdded>(this));
}

void OrderGamePassExpItem::Fresh() {
  SeasonPass& pass = LanternPass();
  Object().SetActive(pass.HasStarted());
  if (!Object().Active()) return;
  const bool hasReward = pass.Levels().CheckHaveRewardCanClaim() || pass.Boxes().CheckDailyReward();
  RedDot->SetActive(hasReward || pass.Tasks().GetLeftFinishedTask() > 0);
  Glow->SetActive(hasReward);
  if (!showingTask_.Running()) ShowLevel();
}

void OrderGamePassExpItem::ShowLevel() {
  const SeasonLevels::Progress level = LanternPass().Levels().GetLevelProgress();
  Icon->SetPicture("star-pass");
  ShowProgress(engine::ToText(level.isTop ? level.level : level.level + 1), level.Part());
}

void OrderGamePassExpItem::OnTaskAdded(engine::Args& args) {
  if (args.Get<int>(0) != kLanternPass.screen) return;
  const GamePassTaskModel* task = LanternPass().Tasks().FindTask(args.Get(1, 0));
  if (!task) return;
  showingTask_.Stop();
  showingTask_ = Start(ShowTask(*task));
}

engine::Routine OrderGamePassExpItem::ShowTask(const GamePassTaskModel& task) {
  constexpr float kSeconds = 2.5f;
  const engine::Sprite* icon = taskIcons[std::clamp<int>(task.taskType, 1, std::ssize(taskIcons)) - 1]->Sprite();
  if (Icon->Sprite() != icon) engine::Motions::Play(Icon->Object(), "merge");
  Icon->SetSprite(icon);
  ShowProgress(engine::ToText(task.num),
               static_cast<float>(task.num) / static_cast<float>(std::max(task.showMaxNum, 1)));
  co_await engine::Seconds(kSeconds);
  ShowLevel();
}

void OrderGamePassExpItem::OnClick() {
  SeasonPass& pass = LanternPass();
  if (pass.Tasks().GetLeftFinishedTask() > 0) return PassStartDialog::Open(pass.Edition(), PassStartDialog::DoneTasks);
  UIExtension::OpenUIForm(pass.Edition().screen, GamePassExpDialog::Home, true);
}

}  // namespace game
