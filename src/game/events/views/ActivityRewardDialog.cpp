#include "game/events/views/ActivityRewardDialog.h"

#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

void ActivityRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  ShowPrizes(Event().GetLeftRewards(), *RewardItem, *ScrollContent);
}

void ActivityRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  const RewardList rewards = Event().GetLeftRewards();
  if (isShutdown || !Event().TakeLeftRewards()) return;
  ActivityWords::Of(Event()).gotLeft(RewardHelper::GetTLogRewardInfo(rewards));
  RewardDialog::Open(rewards);
}

}  // namespace game
