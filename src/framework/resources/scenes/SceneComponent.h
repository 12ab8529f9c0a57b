#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"

namespace framework {

/// Loads and unloads scenes, of which several can exist side by side. Also runs routines that watch a change of scene.
class SceneComponent : public FrameworkComponent {
 public:
  /// A scene counts as loaded from the event SceneLoaded on, until `Unload` returns.
  void Load(const std::string& asset, int priority, engine::Value userData = {});
  void Unload(const std::string& asset, engine::Value userData = {});

  std::vector<std::string> LoadedSceneAssetNames() const { return loaded_; }

 private:
  std::vector<std::string> loaded_;
};

}  // namespace framework
