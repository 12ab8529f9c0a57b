#include "game/match/prizes/ConsecutiveSucsDetailDialog.h"

#include "game/analytics/events/LevelEvents.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"

namespace game {

void ConsecutiveSucsDetailDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<ConsecutiveSucsDetailDialogData>();
  data_ = data ? *data : ConsecutiveSucsDetailDialogData();
  const int count = ConsecutiveSuccessHelper::ConsecutiveSuccessCount();
  int stage = 0;
  for (const auto& card : {Stage1, Stage2, Stage3}) card->SetPicture(++stage == count ? "card-green" : "card");
  Fill->SetFill(static_cast<float>(count) / ConsecutiveSuccessHelper::kMax);
  using namespace ConsecutiveSuccessHelper;
  SetConsecutiveSuccessDialogShowCount(ConsecutiveSuccessDialogShowCount() + 1);
  TLog::JanegiftDirectionsShow();
}

void ConsecutiveSucsDetailDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.CloseAction) data_.CloseAction();
}

void ConsecutiveSucsDetailDialog::OnPlay() {
  if (!TryClaim()) return;
  Close();
  if (data_.PlayBtnClickAction) data_.PlayBtnClickAction();
  TLog::JanegiftDirectionsClick();
}

}  // namespace game
