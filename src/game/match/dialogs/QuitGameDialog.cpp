#include "game/match/dialogs/QuitGameDialog.h"

#include "engine/scene/World.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/core/LocalText.h"
#include "game/match/widgets/CandyGameTopCanvas.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

void HideSettings() {
  if (auto* top = engine::World::Instance().FindByClass<CandyGameTopCanvas>()) top->HideSettings();
}

}  // namespace

void QuitGameDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr int kCostsLife = 1000360, kCostsNothing = 1000361;
  const auto data = userData.Object<QuitGameDialogData>();
  data_ = data ? *data : QuitGameDialogData();
  const bool costsLife = User().Model().ReadyToMinusLive;
  Text->SetText(LocalText(costsLife ? kCostsLife : kCostsNothing));
  Heart->SetActive(costsLife);
  Report("show", "");
}

void QuitGameDialog::OnLeaveClick() {
  if (!TryClaim()) return;
  Report("click", "back");
  Close();
  if (data_.ConfirmBlock) data_.ConfirmBlock();
}

void QuitGameDialog::OnContinueClick() {
  if (!TryClaim()) return;
  Report("click", "continue");
  OnCloseClick();
}

void QuitGameDialog::OnCloseClick() {
  HideSettings();
  Close();
}

void QuitGameDialog::Report(const char* action, const char* type) const {
  const auto& event = data_.levelType == LevelType::Normal ? TLog::LevelPause : TLog::BonusLevelPause;
  event(engine::ToText(data_.levelNum), action, type);
}

}  // namespace game
