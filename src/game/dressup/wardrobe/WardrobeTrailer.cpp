#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/HomePage.h"

namespace game {

// Not when it is requested: a player who leaves before its turn comes would never see it.
void WardrobeTrailer::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  WardrobeHints().SetIsFirstShowWardrobeTrail(false);
}

void WardrobeTrailer::OnClickClose() {
  if (!TryClaim()) return;
  WardrobeHints().SetIsShowWardrobeArrow(true);
  if (auto* home = HomePage::Find()) home->ShowWardrobeBtn(*WardrobeBtn);
  Close();
}

}  // namespace game
