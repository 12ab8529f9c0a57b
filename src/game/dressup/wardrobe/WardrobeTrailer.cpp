#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/HomePage.h"

namespace game {

// The trailer counts as shown only once it opens, because a player may leave before its turn comes.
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
