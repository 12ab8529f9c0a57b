#pragma once

#include <functional>
#include <memory>
#include <type_traits>

#include "engine/base/links/Ref.h"
#include "engine/scene/Routine.h"

namespace engine {

class SceneObject;
class World;

/// A part of an object that gives it looks or behaviour. World calls the `On...` hooks below. If one throws an
/// exception, it is logged and the next hook runs as usual.
class Component : public Referable {
 public:
  Component() = default;
  /// Copies the settings. The copy belongs to no object yet.
  Component(const Component& other) : Referable(other), enabled_(other.enabled_) {}
  Component& operator=(const Component&) = delete;

  SceneObject& Object() const { return *object_; }
  /// This component's own flag. It stays inactive while its object is hidden.
  bool Enabled() const { return enabled_; }
  /// A disabled component gets no frames, but its routines go on.
  void SetEnabled(bool enabled);
  bool ActiveAndEnabled() const;
  /// Removes this component from its object at once. Its memory is freed at the end of the step.
  void Remove();

  /// Starts a routine and runs it to its first wait. The routine ends when its object is hidden or destroyed. It can't
  /// start on a hidden object; that is logged as an error.
  RoutineHandle Start(Routine routine);
  static void Stop(RoutineHandle& routine) { routine.Stop(); }
  /// Stops all routines that this component started.
  void StopAll();

  /// Called when the object becomes active in the world for the first time. Values from the layout and bound fields are
  /// already set.
  virtual void OnCreated() {}
  virtual void OnEnabled() {}
  virtual void OnFirstFrame() {}
  virtual void OnFrame(float /*seconds*/) {}
  virtual void OnLateFrame() {}
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}

  virtual void OnPaused(bool /*paused*/) {}
  virtual void OnFocused(bool /*focused*/) {}
  virtual void OnQuitting() {}
  virtual void OnSceneLoaded(int /*index*/) {}

 private:
  friend class SceneObject;
  friend class World;

  /// What World needs to know about a class of components: which hooks it has, and how to copy it.
  struct Kind {
    bool firstFrame, frame, lateFrame;
    std::unique_ptr<Component> (*copy)(const Component&);
  };
  template <class T>
  static const Kind& KindOf() {
    static constexpr Kind kind{!std::is_same_v<decltype(&T::OnFirstFrame), void (Component::*)()>,
                               !std::is_same_v<decltype(&T::OnFrame), void (Component::*)(float)>,
                               !std::is_same_v<decltype(&T::OnLateFrame), void (Component::*)()>,
                               [](const Component& from) -> std::unique_ptr<Component> {
                                 if constexpr (std::is_copy_constructible_v<T>) {
                                   return std::make_unique<T>(static_cast<const T&>(from));
                                 } else {
                                   return nullptr;
                                 }
                               }};
    return kind;
  }

  void NotifyDestroyed();

  SceneObject* object_ = nullptr;
  const Kind* kind_ = nullptr;
  bool enabled_ = true;
  bool created_ = false, running_ = false, started_ = false, notified_ = false;
  int firstPlace_ = -1, framePlace_ = -1, latePlace_ = -1;
};

}  // namespace engine
