#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// Creates objects for the paths that tables contain: persons, rooms and machines of the dressing scene.
class ObjectTemplates : public engine::Singleton<ObjectTemplates> {
 public:
  using Maker = std::function<std::unique_ptr<engine::SceneObject>(const std::string& path)>;

  /// Registers the maker for all paths in a folder such as "persons".
  void Add(std::string folder, Maker maker) { makers_[std::move(folder)] = std::move(maker); }
  /// Creates an object outside the world. If its folder has no maker, logs an error and returns an empty object.
  std::unique_ptr<engine::SceneObject> Make(const std::string& path) const;

 private:
  std::map<std::string, Maker> makers_;
};

}  // namespace game
