#include "game/events/views/ActivityRewardDialog.h"

#include "game/core/LocalText.h"
#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"

namespace game {

void ActivityRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  const ActivityWords& words = ActivityWords::Of(Event());
  farewellText->SetText(LocalText(words.end));
  ShowPrizes(Event().GetLeftRewards(), *RewardItem, *ScrollContent);
  words.told(EventMessage::End, Event().GetTodayIndex());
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
  const RewardList rewards = TakeLeft(Event(), *ScrollContent);
  if (!rewards.empty()) ActivityWords::Of(Event()).gotLeft(RewardHelper::GetTLogRewardInfo(rewards));
}

}  // namespace game
