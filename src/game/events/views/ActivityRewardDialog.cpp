#include "game/events/views/ActivityRewardDialog.h"

#include <algorithm>

#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

engine::Value ActivityRewardDialog::SampleOf(ActivityBoardProxy& event) {
  event.Model().EndedRuns = {{.LeaveReward = {{"2", 150}, {"3", 20}, {"1", 45}, {"P1_01", 1}}}};
  return {};
}

void ActivityRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr float kHeightWithoutRows = 176, kRowHeight = 112;
  constexpr int kColumns = 3, kVisibleRows = 2;
  const RewardList rewards = Event().GetLeftRewards();
  ShowPrizes(rewards, *RewardItem, *ScrollContent);
  const int rows = (static_cast<int>(rewards.size()) + kColumns - 1) / kColumns;
  Panel->Place().SetHeight(kHeightWithoutRows + kRowHeight * static_cast<float>(std::clamp(rows, 1, kVisibleRows)));
}

// This dialog stays below the one that shows the rewards, and disappears with it.
void ActivityRewardDialog::ClickGoButton() {
  if (!TryClaim()) return;
  ActivityWords::Of(Event()).reportLeftRewards(RewardHelper::GetTLogRewardInfo(Event().GetLeftRewards()));
  RewardDialog::Open(Event().TakeLeftRewards(), [self = engine::Ref<UGuiForm>(this), opening = SerialId()] {
    if (self && self->SerialId() == opening) self->UGuiForm::Close();
  });
}

}  // namespace game
