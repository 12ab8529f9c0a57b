#include "framework/resources/scenes/SceneLoading.h"

#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "framework/resources/AssetPaths.h"
#include "framework/resources/scenes/SceneClasses.h"

namespace framework {

std::string SceneName(const std::string& asset) {
  return AssetStem(asset);
}

SceneLoading::SceneLoading(const std::string& asset)
    : name_(SceneName(asset)), askedAt_(engine::Clock::Instance().Frame()) {}

bool SceneLoading::Done() {
  if (done_ || engine::Clock::Instance().Frame() <= askedAt_) return done_;
  done_ = true;
  engine::World& world = engine::World::Instance();
  world.NotifySceneLoaded(world.Root().Adopt(SceneClasses::Instance().Make(name_)).SiblingIndex());
  return true;
}

bool UnloadSceneNow(const std::string& asset) {
  engine::World& world = engine::World::Instance();
  const std::string name = SceneName(asset);
  if (!world.Scene(name)) return false;
  world.RemoveScene(name);
  return true;
}

}  // namespace framework
