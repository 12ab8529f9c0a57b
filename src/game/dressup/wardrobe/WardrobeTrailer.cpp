#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/home/UIMainForm.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void WardrobeTrailer::OnClickClose() {
  if (!FirstClaim()) return;
  ProxyManager::Get<WardrobeOneProxy>()->SetIsShowWardrobeArrow(true);
  if (auto* home = UIMainForm::Find()) home->ShowWardrobeBtn(*WardrobeBtn);
  Close();
}

}  // namespace game
