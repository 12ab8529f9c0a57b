#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"

void game::Rooms::Levels() {
  Moments::Instance().Fill("PuzzleMatchManager::Init", PuzzleMatchManager::Init);
  Moments::Instance().Fill("LevelConfigManager::Init", [] { LevelConfigManager::Instance().Init(); });
  ProxyManager::Instance().Register<ThreeMatchProxy>();
}
