#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/scene/Belonging.h"
#include "engine/scene/Component.h"
#include "engine/scene/Place.h"

namespace engine {

/// An object in the world. It has a name, a place, components, and a list of children that it owns. Later children are
/// drawn in front of earlier ones.
class SceneObject : public Referable {
 public:
  /// Creates an object outside the world. It becomes active when a parent adopts it, so build the whole subtree first.
  static std::unique_ptr<SceneObject> Make(std::string name);
  ~SceneObject() override;

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string tag) { tag_ = std::move(tag); }
  /// Returns a path such as "Canvas/Bar/Button" for messages.
  std::string Path() const;

  engine::Place& Place() { return place_; }
  const engine::Place& Place() const { return place_; }

  /// This object's own flag. It stays hidden while any parent is inactive.
  bool Active() const { return active_; }
  bool ActiveInTree() const { return activeInTree_; }
  void SetActive(bool active);

  // Children
  SceneObject* Parent() const { return parent_; }
  int ChildCount() const { return static_cast<int>(children_.size()); }
  SceneObject& Child(int index) const { return *children_[index]; }
  SceneObject& AddChild(std::string name) { return Adopt(Make(std::move(name))); }
  SceneObject& Adopt(std::unique_ptr<SceneObject> child);
  enum class Keep { OnScreen, InParent };
  /// Moves the object to another parent. It keeps its position either on the screen or relative to the parent.
  void SetParent(SceneObject& parent, Keep keep);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetFirstSibling() { SetSiblingIndex(0); }
  void SetLastSibling();
  bool IsBelow(const SceneObject& other) const;
  /// True for the other object itself and for everything below it.
  bool IsWithin(const SceneObject& other) const { return this == &other || IsBelow(other); }

  // Look-ups return nullptr if nothing matches
  /// Finds an object below this one by its path, such as "a/b/c". Inactive objects count.
  SceneObject* Find(std::string_view path) const;
  /// Like Find(), but skips inactive children.
  SceneObject* FindActive(std::string_view path) const;
  /// Finds an object by name anywhere below this one, depth first. Inactive objects count.
  SceneObject* FindInChildren(std::string_view name) const;

  // Components
  template <class T, class... A>
  T& Add(A&&... arguments) {
    auto made = std::make_unique<T>(std::forward<A>(arguments)...);
    T& part = *made;
    Attach(std::move(made), Component::KindOf<T>());
    return part;
  }
  /// Returns the first component that is a T. T may also be a base class or an interface.
  template <class T>
  T* Get() const {
    for (const auto& part : components_) {
      if (T* found = dynamic_cast<T*>(part.get())) return found;
    }
    return nullptr;
  }
  template <class T>
  T& GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
  }
  template <class T>
  std::vector<T*> GetAll() const {
    std::vector<T*> found;
    CollectHere(found);
    return found;
  }
  enum class Hidden { Skip, Include };
  /// Returns the components of this object and everything below it, in tree order.
  template <class T>
  std::vector<T*> GetBelow(Hidden hidden = Hidden::Skip) const {
    std::vector<T*> found;
    CollectBelow(found, hidden);
    return found;
  }
  template <class T>
  T* GetComponentInChildren(Hidden hidden = Hidden::Skip) const {
    if (hidden == Hidden::Skip && !activeInTree_) return nullptr;
    if (T* here = Get<T>()) return here;
    for (const auto& child : children_) {
      if (T* found = child->template GetComponentInChildren<T>(hidden)) return found;
    }
    return nullptr;
  }
  /// Searches this object, then its parents, nearest first.
  template <class T>
  T* GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent_) {
      if (T* found = at->Get<T>()) return found;
    }
    return nullptr;
  }

  /// Removes the object from the world now and ends everything that runs on it. `OnDestroyed` hooks run, and memory is
  /// freed, at the end of the step.
  void Destroy();
  /// Like Destroy(), but the `OnDestroyed` hooks run now too.
  void DestroyNow();
  void DestroyAllChildren();

  /// Copies the whole subtree to `parent`, with the same position relative to it. References inside the subtree point
  /// to the copied objects.
  SceneObject& CopyTo(SceneObject& parent) const;

  /// Returns everything of type T that runs on this object (tweens, timers, routines), newest first.
  template <class T>
  std::vector<T*> GetRunning() const {
    std::vector<T*> found;
    for (Belonging* at = belongings_; at; at = at->next_) {
      if (T* one = dynamic_cast<T*>(at)) found.push_back(one);
    }
    return found;
  }

  /// A number that grows whenever the active components in the world, or their order, may have changed.
  static int64_t TreeVersion() { return treeVersion_; }

  /// Reports that something here has changed its size or content. The layout then updates this branch before the next
  /// frame is drawn.
  void MarkLayoutDirty();
  /// Returns true if the object was marked since the last call.
  bool TakeLayoutDirty() { return std::exchange(layoutDirty_, false); }

 private:
  friend class World;
  friend class Belonging;
  friend class Component;
  friend class engine::Place;

  explicit SceneObject(std::string name) : name_(std::move(name)), place_(*this) {}

  void Attach(std::unique_ptr<Component> part, const Component::Kind& kind);
  void Refresh(bool parentActive);
  void Wake(Component& part);
  void Sleep(Component& part);
  void EndTree();
  void NotifyDestroyed();
  template <class F>
  void WalkBelongings(F&& leaves);
  void HideBelongings();
  void EndBelongings();
  void StopStartedBy(const Component& starter);
  std::unique_ptr<SceneObject> Release();
  using Copies = std::unordered_map<const Referable*, Referable*>;
  std::unique_ptr<SceneObject> CopyTree(Copies& copies) const;
  template <class T>
  void CollectHere(std::vector<T*>& found) const {
    for (const auto& part : components_) {
      if (T* one = dynamic_cast<T*>(part.get())) found.push_back(one);
    }
  }
  template <class T>
  void CollectBelow(std::vector<T*>& found, Hidden hidden) const {
    if (hidden == Hidden::Skip && !activeInTree_) return;
    CollectHere(found);
    for (const auto& child : children_) child->CollectBelow(found, hidden);
  }

  inline static int64_t treeVersion_ = 0;

  std::string name_, tag_;
  bool active_ = true, activeInTree_ = false, layoutDirty_ = false;
  SceneObject* parent_ = nullptr;
  engine::Place place_;
  std::vector<std::unique_ptr<SceneObject>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  Belonging* belongings_ = nullptr;
};

}  // namespace engine
