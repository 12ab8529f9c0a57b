#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// What code makes from a path of the tables: persons, rooms and machines of the dressing scene.
class ObjectTemplates : public engine::Singleton<ObjectTemplates> {
 public:
  using Maker = std::function<std::unique_ptr<engine::SceneObject>(const std::string& path)>;

  /// For all paths in that folder, such as "persons".
  void Add(std::string folder, Maker maker) { makers_[std::move(folder)] = std::move(maker); }
  /// Not in the world yet. Where nobody makes it, an empty object, and a line in the log.
  std::unique_ptr<engine::SceneObject> Make(const std::string& path) const;

 private:
  std::map<std::string, Maker> makers_;
};

}  // namespace game
