#include "game/events/views/ActivityRewardDialog.h"

#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

void ActivityRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  ShowPrizes(Event().GetLeftRewards(), *RewardItem, *ScrollContent);
}

void ActivityRewardDialog::Take() {
  if (!FirstClaim()) return;
  const RewardList rewards = Event().GetLeftRewards();
  if (!Event().TakeLeftRewards()) return Close();
  ActivityWords::Of(Event()).gotLeft(RewardHelper::GetTLogRewardInfo(rewards));
  RewardDialog::Open(rewards, [dialog = engine::Ref<ActivityRewardDialog>(this)] {
    if (dialog) dialog->Close(true);
  });
}

}  // namespace game
