#include "game/launch/WholeApp.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/assets/LocalResourceComponent.h"
#include "game/core/input/InputManager.h"
#include "game/ui/BackKey.h"
#include "game/ui/WebImageManager.h"

namespace game {
namespace {

// People search the logs for exactly these lines, which separate the phases of the start

std::string Milestone(std::string_view what) {
  return engine::Format("============= MainController::{0} =============", what);
}

}  // namespace

void WholeApp::OnCreated() {
  constexpr int kWebImageSlots = 8;
  engine::Log::Info("============================== MainController::Start ==============================");
  engine::World::Instance().Keep(Object());
  framework::Framework::Instance().Object().GetOrAdd<LocalResourceComponent>();
  WebImageManager::Instance().Init(kWebImageSlots);
  InputManager::Instance().EscapeClick.Add(BackKey::OnPressed);
}

void WholeApp::OnLateFrame() {
  WebImageManager::Instance().Update();
}

void WholeApp::OnPaused(bool paused) {
  engine::Log::Info(paused ? "锁屏!!!" : "解锁!!!");  // "screen locked", "unlocked"
  if (!paused) return;
  WebImageManager::Instance().SaveCachedImages();
  TLog::FlushUserSet();
}

void WholeApp::OnFocused(bool) {
  engine::Log::Info(Milestone("OnApplicationFocus"));
}

void WholeApp::OnSceneLoaded(int index) {
  engine::Log::Info(Milestone("OnLevelWasLoaded") + " , level = " + engine::ToText(index));
}

void WholeApp::OnQuitting() {
  engine::Log::Info(Milestone("OnApplicationQuit"));
}

void WholeApp::OnDestroy() {
  engine::Log::Info(Milestone("OnDestroy"));
}

}  // namespace game
