#pragma once

#include <functional>
#include <memory>
#include <type_traits>

#include "engine/base/links/Ref.h"
#include "engine/scene/Routine.h"

namespace engine {

class SceneObject;
class World;

/// A part of an object that gives it looks or behaviour. Hooks are called by the world, each guarded: what one throws
/// is logged and the next goes on.
class Component : public Referable {
 public:
  Component() = default;
  /// A copy is a new part: it keeps the settings, not the place in the world.
  Component(const Component& other) : Referable(other), enabled_(other.enabled_) {}
  Component& operator=(const Component&) = delete;

  SceneObject& Object() const { return *object_; }
  /// Switched on itself; the object may still be hidden.
  bool Enabled() const { return enabled_; }
  /// A part that is switched off hears no frames but keeps its routines.
  void SetEnabled(bool enabled);
  bool ActiveAndEnabled() const;
  /// Takes this part off its object at once; the memory goes at the end of the step.
  void Remove();

  /// Runs the routine to its first wait. It ends with the object, also when that is hidden; on a hidden object it is
  /// refused.
  RoutineHandle Start(Routine routine);
  static void Stop(RoutineHandle& routine) { routine.Stop(); }
  /// Stops all routines that this part started.
  void StopAll();

  /// When first active in the tree: values of the layout and bound fields are already there.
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

  /// What the world must know of a class without asking each object.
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

  void TellDestroyed();

  SceneObject* object_ = nullptr;
  const Kind* kind_ = nullptr;
  bool enabled_ = true;
  bool created_ = false, running_ = false, started_ = false, told_ = false;
  int firstPlace_ = -1, framePlace_ = -1, latePlace_ = -1;
};

}  // namespace engine
