#include "game/passes/season/counter/OrderGamePassExpItem.h"

#include "engine/base/text/Numbers.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void OrderGamePassExpItem::Fresh() {
  SeasonPass& pass = LanternPass();
  Object().SetActive(pass.HasStarted());
  if (!Object().Active()) return;
  const bool hasReward = pass.Levels().CheckHaveRewardCanClaim() || pass.Boxes().CheckDailyReward();
  RedDot->SetActive(hasReward || pass.Tasks().GetLeftFinishedTask() > 0);
  Glow->SetActive(hasReward);
  const SeasonLevels::Progress level = pass.Levels().GetLevelProgress();
  ShowProgress(engine::ToText(level.isTop ? level.level : level.level + 1), level.Part());
}

void OrderGamePassExpItem::OnClick() {
  SeasonPass& pass = LanternPass();
  if (pass.Tasks().GetLeftFinishedTask() > 0) return PassStartDialog::Open(pass.Edition(), PassStartDialog::DoneTasks);
  UIExtension::OpenUIForm(pass.Edition().screen, GamePassExpDialog::Home, true);
}

}  // namespace game
