#pragma once

#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace engine {
class App;
}

namespace framework {

/// The components that the game reaches through its GameEntry. They are on one object that outlives all scenes, and all
/// of them exist from the first use on.
class Framework : public engine::Singleton<Framework> {
 public:
  engine::SceneObject& Object() const { return *object_; }
  template <class T>
  T& Get() const {
    return *part_<T>;
  }

  /// Takes part in every step of the app from now on, and applies its options, such as language and campaign. In a
  /// window, outside services such as the store are played on the screen.
  void Join(engine::App& app);
  /// The framework's part of a step: procedures, resources, events and forms.
  void Step();

 private:
  friend class Singleton<Framework>;
  Framework();
  ~Framework() = default;

  template <class... Parts>
  void AddParts();

  engine::SceneObject* object_;
  /// Components are asked for all the time, and searching the object for them would take too long.
  template <class T>
  inline static T* part_ = nullptr;
};

}  // namespace framework
