#include "game/Rooms.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/player/Neighbours.h"
#include "game/player/saving/ProxyManager.h"

void game::Rooms::Wardrobe() {
  ProxyManager::Instance().Register<WardrobeProxy>();
  ProxyManager::Instance().Register<WardrobeOneProxy>();
  Neighbours::Instance().RecordCharacterSkin = WardrobeManager::RecordCharacterSkin;
}
