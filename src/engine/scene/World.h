#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Holds all loaded scenes and calls their components in every step.
class World : public Singleton<World> {
 public:
  SceneObject& AddScene(std::string name);
  SceneObject* Scene(std::string_view name) const;
  void RemoveScene(std::string_view name);
  /// Moves an object out of its scene, so that it remains when the scene is removed.
  void Keep(SceneObject& object);
  SceneObject& Root() { return *root_; }

  // Look-ups in all scenes find active objects only, and return nullptr if nothing matches
  SceneObject* FindByName(std::string_view name) const;
  SceneObject* FindByTag(std::string_view tag) const;
  template <class T>
  T* FindByClass() const {
    return root_->GetComponentInChildren<T>();
  }

  // Called by App in every step
  void RunFrames(float seconds);
  void RunLateFrames();
  void FreeDestroyed();
  /// Destroys all objects and runs their `OnDestroyed` hooks.
  void End();

  void NotifyPaused(bool paused);
  void NotifyFocused(bool focused);
  void NotifyQuitting();
  void NotifySceneLoaded(int index);

 private:
  friend class Singleton<World>;
  friend class SceneObject;
  friend class Component;
  World();
  ~World();

  /// Components in the order in which they became active. Removing one leaves a gap, which the next Run() closes.
  class HookList {
   public:
    explicit HookList(int Component::*index) : index_(index) {}
    void Add(Component& part);
    void Remove(Component& part);
    template <class F>
    void Run(F&& call);

   private:
    int Component::*index_;
    std::vector<Component*> parts_;
    bool holes_ = false;
  };

  void Join(Component& part);
  void Leave(Component& part);
  void FreeLater(std::unique_ptr<SceneObject> object) { destroyedObjects_.push_back(std::move(object)); }
  void FreeLater(std::unique_ptr<Component> part) { destroyedParts_.push_back(std::move(part)); }

  HookList firstFrames_{&Component::firstPlace_}, frames_{&Component::framePlace_}, lateFrames_{&Component::latePlace_};
  std::vector<std::unique_ptr<SceneObject>> destroyedObjects_;
  std::vector<std::unique_ptr<Component>> destroyedParts_;
  std::unique_ptr<SceneObject> root_;
  SceneObject* kept_ = nullptr;
};

}  // namespace engine
