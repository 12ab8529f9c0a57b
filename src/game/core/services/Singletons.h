#pragma once

// Nothing in the game uses this yet.

#include <mutex>
#include <string>
#include <type_traits>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/TypeName.h"
#include "engine/scene/World.h"

// More bases of classes with one instance. Usually `engine::Singleton` is enough, or `MonoSingleton` for a component.

namespace game {

/// Base of a class that several threads may use first: they all get the same instance, which lives until the run ends.
/// The class has a private constructor and names this base as its friend.
template <class T>
class TSingleton {
 public:
  TSingleton(const TSingleton&) = delete;
  TSingleton& operator=(const TSingleton&) = delete;

  static T& Instance() {
    static_assert(!std::is_default_constructible_v<T>, "the class must contain a private constructor");
    const std::lock_guard lock(mutex_);
    if (!instance_) {
      instance_ = new T;
      engine::AtRunEnd([](void*) { delete std::exchange(instance_, nullptr); }, nullptr);
    }
    return *instance_;
  }

 protected:
  TSingleton() = default;
  ~TSingleton() = default;

 private:
  inline static std::mutex mutex_;
  inline static T* instance_ = nullptr;
};

}  // namespace game

namespace game::GameBase {

template <class T>
using TSingleton = game::TSingleton<T>;

/// Base of a component with one instance in the scenes that are loaded. It goes with its scene.
template <class T>
class MonoSingleton : public engine::Component {
 public:
  static T& Instance() {
    engine::World& world = engine::World::Instance();
    if (!instance_) instance_ = world.FindByClass<T>();
    if (!instance_) instance_ = world.Root().AddChild(engine::TypeName(typeid(T))).template Add<T>();
    return *instance_;
  }

 private:
  inline static engine::Ref<T> instance_;
};

}  // namespace game::GameBase

namespace game::Common {

/// Base of a component with one instance, on an object named "@" and the class. A second one removes itself.
template <class T>
class SingletonObj : public engine::Component {
 public:
  static T& Instance() {
    if (!instance_) {
      engine::World& world = engine::World::Instance();
      const std::string name = "@" + engine::TypeName(typeid(T));
      engine::SceneObject* object = world.FindByName(name);
      instance_ = (object ? *object : world.Root().AddChild(name)).template GetOrAdd<T>();
    }
    return *instance_;
  }

  void OnCreated() override {
    if (!instance_) instance_ = static_cast<T&>(*this);
    if (instance_.Get() != this) {
      destroysObject_ ? Object().Destroy() : Remove();
    } else if (IsDontDestroy) {
      engine::World::Instance().Keep(Object());
    }
  }

 protected:
  /// Whether the instance survives changes of scene.
  bool IsDontDestroy = false;
  /// Whether a second instance takes its whole object with it.
  bool destroysObject_ = false;

 private:
  inline static engine::Ref<T> instance_;
};

template <class T>
class MangerBase : public SingletonObj<T> {
 public:
  virtual void Init() {}
};

}  // namespace game::Common
