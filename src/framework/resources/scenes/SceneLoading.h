#pragma once

#include <cstdint>
#include <string>

namespace framework {

/// Returns the name of a scene's asset without path and extension: "StoryScene" for "Assets/Scenes/StoryScene.scene".
std::string SceneName(const std::string& asset);

/// A scene that is being loaded, beside those that are there. It enters the world in a later step than its request.
class SceneLoading {
 public:
  explicit SceneLoading(const std::string& asset);

  float Progress() const { return done_ ? 1.0f : 0.5f; }
  /// Must be called once a step. Puts the scene into the world when it is due, and returns whether it is there.
  bool Done();

 private:
  std::string name_;
  int64_t askedAt_;
  bool done_ = false;
};

/// Ends the whole scene at once. Returns false if it is not loaded.
bool UnloadSceneNow(const std::string& asset);

}  // namespace framework
