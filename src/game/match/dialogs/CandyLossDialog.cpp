#include "game/match/dialogs/CandyLossDialog.h"

#include <memory>

#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/lives/LevelStake.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

engine::Value CandyLossDialog::Sample() {
  return std::make_shared<CandyLossDialogData>(
      CandyLossDialogData{.missing = {{"tile-lantern", 3}, {"cell-felt", 1}}, .costsLife = true});
}

void CandyLossDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  besideHeart_ = MissingList->Place().Anchored();
}

void CandyLossDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr int kCostsLife = 990260, kCostsNothing = 990261;
  constexpr float kSoundDelay = 0.3f;  // seconds in which the dialog opens
  const auto data = userData.Object<CandyLossDialogData>();
  data_ = data ? *data : CandyLossDialogData();
  Text->SetText(LocalText(data_.costsLife ? kCostsLife : kCostsNothing));
  HeartLost->SetActive(data_.costsLife);
  const float aside = data_.costsLife ? 0 : HeartLost->Place().Width() / 2;
  MissingList->Place().SetAnchored(besideHeart_ + engine::Vec2{aside, 0});
  NeedCell::ShowAll(data_.missing, *MissingList);
  IgnoreSecondTap(*AgainBtn);  // the player may still be tapping "no, thanks" to more moves
  DelayAction(kSoundDelay, [] { SoundExtension::PlaySound(LevelSounds::Lose); });
}

void CandyLossDialog::OnAgain() {
  if (!TryClaim()) return;
  Close();
  if (!LevelStake::MayPlay()) return LevelStake::AskForLives(data_.AgainAction, data_.HomeAction);
  if (data_.AgainAction) data_.AgainAction();
}

void CandyLossDialog::OnHome() {
  if (!TryClaim()) return;
  Close();
  if (data_.HomeAction) data_.HomeAction();
}

}  // namespace game
