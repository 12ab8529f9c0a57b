#include "framework/resources/SceneLoading.h"

#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/resources/AssetPaths.h"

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
  auto scene = engine::Layouts::Instance().Make(name_);
  scene->SetName(name_);
  const int index = world.Root().Adopt(std::move(scene)).SiblingIndex();
  world.TellSceneLoaded(index);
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
