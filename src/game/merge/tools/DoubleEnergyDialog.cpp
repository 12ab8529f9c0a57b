#include "game/merge/tools/DoubleEnergyDialog.h"

#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/tools/DoubleEnergyManager.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void DoubleEnergyDialog::BeforeScaleAnimation(const engine::Value&) {
  Show(DoubleEnergy().IsActive());
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
}

void DoubleEnergyDialog::Show(bool on) {
  for (engine::SceneObject* part : {onBtn.Get(), onText.Get(), onImg.Get()}) part->SetActive(on);
  for (engine::SceneObject* part : {offBtn.Get(), offText.Get(), offImg.Get()}) part->SetActive(!on);
}

void DoubleEnergyDialog::Switch(bool on) {
  DoubleEnergy().SetActive(on);
  Show(on);
  IgnoreSecondTap(on ? *onBtn : *offBtn);
  SoundExtension::PlaySound(on ? BoardSounds::Skip : BoardSounds::Pick);
  BoardHooks::Instance().GuideMayContinue();
}

}  // namespace game
