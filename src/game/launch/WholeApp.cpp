#include "game/launch/WholeApp.h"

#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/assets/LocalResourceComponent.h"
#include "game/core/input/InputManager.h"
#include "game/ui/WayBack.h"
#include "game/ui/WebImageManager.h"

namespace game {

void WholeApp::OnCreated() {
  constexpr int kWebImageSlots = 8;
  engine::World::Instance().Keep(Object());
  framework::Framework::Instance().Object().GetOrAdd<LocalResourceComponent>();
  WebImageManager::Instance().Init(kWebImageSlots);
  InputManager::Instance().EscapeClick.Add(WayBack::Go);
}

void WholeApp::OnLateFrame() {
  WebImageManager::Instance().Update();
}

void WholeApp::OnPaused(bool paused) {
  // Whoever searches logs looks for these words: the screen is locked, unlocked.
  engine::Log::Info(paused ? "锁屏!!!" : "解锁!!!");
  if (!paused) return;
  WebImageManager::Instance().SaveCachedImages();
  TLog::FlushUserSet();
}

}  // namespace game
