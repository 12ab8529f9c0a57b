#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "engine/anim/Motions.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/HomePage.h"
#include "game/ui/UiSounds.h"

namespace game {

// The trailer counts as shown only once it opens, because a player may leave before its turn comes.
void WardrobeTrailer::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  SoundExtension::PlaySound(UiSounds::DialogOpen);
  engine::Motions::Play(*Panel, "dialogOpen");
  WardrobeHints().SetIsFirstShowWardrobeTrail(false);
}

void WardrobeTrailer::OnClickClose() {
  if (!TryClaim()) return;
  WardrobeHints().SetIsShowWardrobeArrow(true);
  if (auto* home = HomePage::Find()) home->ShowWardrobeBtn(*WardrobeBtn);
  Close();
}

}  // namespace game
