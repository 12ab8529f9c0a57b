// GameEntry and what everybody calls: EventManager, Moments, timers, time, chance, assets, the server. testing/ has
// what testers switch on.

#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/core/services/CDManager.h"
#include "game/dressup/figure/PrefabPoolManager.h"

void game::Rooms::Core() {
  Moments& moments = Moments::Instance();
  moments.Fill("CDManager::Init", [] { CDManager::Instance().Init(); });
  moments.Fill("PrefabPoolManager::Init", [] { PrefabPoolManager::Instance().Init(); });
}
