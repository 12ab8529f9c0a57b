/*
 * Chooses the maker by what stands before the last slash, so "persons/a/b" needs the folder
 * "persons/a"; a path without a slash is looked up whole.
 */
#include "game/core/assets/ObjectTemplates.h"

#include "engine/base/run/Log.h"

namespace game {

std::unique_ptr<engine::SceneObject> ObjectTemplates::Make(const std::string& path) const {
  const auto maker = makers_.find(path.substr(0, path.rfind('/')));
  if (maker != makers_.end()) return maker->second(path);
  engine::Log::Error("There is no template for the object \"" + path + "\".");
  return engine::SceneObject::Make(path);
}

}  // namespace game
