#pragma once

#include "engine/base/text/TypeName.h"
#include "engine/scene/World.h"

namespace game {

/// Base of managers that take part in the frames: a component on an object of its own that outlives all scenes. One
/// that already lies in a scene is taken over. When its object is destroyed, the next use makes a fresh one.
template <class T>
class MonoSingleton : public engine::Component {
 public:
  static T& Instance() {
    if (!instance_) instance_ = &FindOrMake();
    return *instance_;
  }
  static void DestroyInstance() {
    if (instance_) instance_->Object().Destroy();
  }

 private:
  static T& FindOrMake() {
    engine::World& world = engine::World::Instance();
    T* found = world.FindByClass<T>();
    T& made = found ? *found : world.Root().AddChild(engine::TypeName(typeid(T))).template Add<T>();
    world.Keep(made.Object());
    return made;
  }

  inline static engine::Ref<T> instance_;
};

}  // namespace game
