#include "game/events/views/ActivityRewardDialog.h"

#include <algorithm>

#include "game/core/LocalText.h"
#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"

namespace game {

engine::Value ActivityRewardDialog::SampleOf(ActivityBoardProxy& event) {
  event.Model().EndedRuns = {{.LeaveReward = {{"2", 150}, {"3", 20}, {"1", 45}, {"P1_01", 1}}}};
  return {};
}

void ActivityRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr float kHeightWithoutRows = 220, kRowHeight = 112;
  constexpr int kColumns = 3, kVisibleRows = 2;
  farewellText->SetText(LocalText(ActivityWords::Of(Event()).end));
  const RewardList rewards = Event().GetLeftRewards();
  ShowPrizes(rewards, *RewardItem, *ScrollContent);
  const int rows = (static_cast<int>(rewards.size()) + kColumns - 1) / kColumns;
  Panel->Place().SetHeight(kHeightWithoutRows + kRowHeight * static_cast<float>(std::clamp(rows, 1, kVisibleRows)));
}

void ActivityRewardDialog::ClickGoButton() {
  Take();
  Close();
}

void ActivityRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown) Take();
  BaseDialog::OnClose(isShutdown, userData);
}

void ActivityRewardDialog::Take() {
  if (!TryClaim()) return;
  const RewardList rewards = ClaimLeft(Event(), *ScrollContent);
  if (!rewards.empty()) ActivityWords::Of(Event()).reportLeftRewards(RewardHelper::GetTLogRewardInfo(rewards));
}

}  // namespace game
