#pragma once

#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace engine {
class App;
}

namespace framework {

/// Everything that the game finds in its GameEntry, on one object that outlives all scenes. All parts exist from the
/// first use on.
class Framework : public engine::Singleton<Framework> {
 public:
  engine::SceneObject& Object() const { return *object_; }
  template <class T>
  T& Get() const {
    return *part_<T>;
  }

  /// Takes part in every step of the app from now on, with the language, campaign and so on of its options. In a window
  /// the services beyond the game are played on the screen.
  void Join(engine::App& app);
  /// Its part of a step: procedure, resources, events, forms.
  void Step();

 private:
  friend class Singleton<Framework>;
  Framework();
  ~Framework() = default;

  template <class... Parts>
  void AddParts();

  engine::SceneObject* object_;
  /// Everything asks for its parts all the time: looking through the object would take longer than most answers.
  template <class T>
  inline static T* part_ = nullptr;
};

}  // namespace framework
