#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/core/assets/PrefabPoolManager.h"
#include "game/core/services/CDManager.h"

void game::Rooms::Core() {
  Moments& moments = Moments::Instance();
  moments.Fill("CDManager::Init", [] { CDManager::Instance().Init(); });
  moments.Fill("PrefabPoolManager::Init", [] { PrefabPoolManager::Instance().Init(); });
}
