#pragma once

#include "engine/base/text/TypeName.h"
#include "engine/scene/World.h"

namespace game {

/// Base class of managers that are updated every frame: a component on its own object, which survives all changes of
/// scene. Adopts an instance that a scene already contains. If its object is destroyed, the next use creates a new one.
template <class T>
class MonoSingleton : public engine::Component {
 public:
  static T& Instance() {
    if (!instance_) instance_ = &FindOrCreate();
    return *instance_;
  }
  static void DestroyInstance() {
    if (instance_) instance_->Object().Destroy();
  }

 private:
  static T& FindOrCreate() {
    engine::World& world = engine::World::Instance();
    T* found = world.FindByClass<T>();
    T& made = found ? *found : world.Root().AddChild(engine::TypeName(typeid(T))).template Add<T>();
    world.Keep(made.Object());
    return made;
  }

  inline static engine::Ref<T> instance_;
};

}  // namespace game
