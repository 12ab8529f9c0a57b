#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/ui/HomePage.h"

namespace game {

void WardrobeTrailer::OnClickClose() {
  if (!TryClaim()) return;
  WardrobeHints().SetIsShowWardrobeArrow(true);
  if (auto* home = HomePage::Find()) home->ShowWardrobeBtn(*WardrobeBtn);
  Close();
}

}  // namespace game
