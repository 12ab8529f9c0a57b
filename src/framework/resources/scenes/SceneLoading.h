#pragma once

#include <cstdint>
#include <string>

namespace framework {

/// "StoryScene" for "Assets/Scenes/StoryScene.scene": what stands behind the last "/", without extension.
std::string SceneName(const std::string& asset);

/// A scene on its way into the world, beside those that are there. It comes in a later step than its request.
class SceneLoading {
 public:
  explicit SceneLoading(const std::string& asset);

  float Progress() const { return done_ ? 1.0f : 0.5f; }
  /// Ask once a step; puts the scene into the world when its time has come.
  bool Done();

 private:
  std::string name_;
  int64_t askedAt_;
  bool done_ = false;
};

/// False when no such scene is loaded. All of it ends at once.
bool UnloadSceneNow(const std::string& asset);

}  // namespace framework
