#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/run/PerRun.h"
#include "engine/ui/layout/Layouts.h"

namespace framework {

/// The class of each scene. It is added to the scene's root and bound to the layout that has the scene's name.
class SceneClasses : public engine::Singleton<SceneClasses> {
 public:
  template <std::derived_from<engine::Component> T>
  void Add(std::string scene = engine::TypeName(typeid(T))) {
    binders_[std::move(scene)] = [](engine::SceneObject& root) { engine::Binder::Add<T>(root); };
  }
  /// Builds the whole scene, not yet in the world. Many scenes need no class.
  std::unique_ptr<engine::SceneObject> Make(const std::string& scene) const;

 private:
  friend class Singleton<SceneClasses>;
  SceneClasses() = default;
  std::map<std::string, void (*)(engine::SceneObject&)> binders_;
};

}  // namespace framework
