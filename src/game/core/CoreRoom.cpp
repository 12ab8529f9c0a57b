// What every room uses: GameEntry, EventManager, Moments, timers, time, random numbers, assets and the server. testing/
// has the switches for testers.

#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/core/services/CDManager.h"
#include "game/dressup/figure/PrefabPoolManager.h"

void game::Rooms::Core() {
  Moments& moments = Moments::Instance();
  moments.Register("CDManager::Init", [] { CDManager::Instance().Init(); });
  moments.Register("PrefabPoolManager::Init", [] { PrefabPoolManager::Instance().Init(); });
}
