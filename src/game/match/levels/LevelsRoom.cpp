// Where the levels come from, and how far the player has come. MatchRoom.cpp explains how it works.

#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/play/screen/CandyGameScene.h"

void game::Rooms::Levels() {
  Moments::Instance().Register("PuzzleMatchManager::Init", PuzzleMatchManager::Init);
  Moments::Instance().Register("LevelConfigManager::Init", [] { LevelConfigManager::Instance().Init(); });
  ProxyManager::Instance().Register<ThreeMatchProxy>();
  ProxyManager::Instance().Register<LevelRunProxy>();
  framework::SceneClasses::Instance().Add<CandyGameScene>();
}
