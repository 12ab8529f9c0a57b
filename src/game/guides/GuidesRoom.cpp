#include "game/Rooms.h"
#include "game/guides/UIGuideProxy.h"
#include "game/player/saving/ProxyManager.h"

void game::Rooms::Guides() {
  ProxyManager::Instance().Register<UIGuideProxy>();
}
