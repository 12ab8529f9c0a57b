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

/// A thing in the world: a name, a place, components, and children that it owns, in order; later ones lie in front.
class SceneObject : public Referable {
 public:
  /// Not in the world, and so not active, until a parent adopts it: build a whole subtree first, then show it.
  static std::unique_ptr<SceneObject> Make(std::string name);
  ~SceneObject() override;

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string tag) { tag_ = std::move(tag); }
  /// "Canvas/Bar/Button", for messages.
  std::string Path() const;

  engine::Place& Place() { return place_; }
  const engine::Place& Place() const { return place_; }

  /// Its own flag; the object may still be hidden by a parent.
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
  /// Moves the object under another parent; it keeps its place on the screen, or its place in the parent.
  void SetParent(SceneObject& parent, Keep keep);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetFirstSibling() { SetSiblingIndex(0); }
  void SetLastSibling();
  bool IsBelow(const SceneObject& other) const;
  /// The other one itself, or something below it.
  bool IsWithin(const SceneObject& other) const { return this == &other || IsBelow(other); }

  // Look-ups: none where nothing is found
  /// "a/b/c" from here down; hidden ones count.
  SceneObject* Find(std::string_view path) const;
  /// The same, but each step takes the first active child of that name.
  SceneObject* FindActive(std::string_view path) const;
  /// Depth first, anywhere below; hidden ones count.
  SceneObject* FindDeep(std::string_view name) const;

  // Components
  template <class T, class... A>
  T& Add(A&&... arguments) {
    auto made = std::make_unique<T>(std::forward<A>(arguments)...);
    T& part = *made;
    Attach(std::move(made), Component::KindOf<T>());
    return part;
  }
  /// The first part that is a T, by class or by interface.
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
  /// Here and below, in tree order.
  template <class T>
  std::vector<T*> GetBelow(Hidden hidden = Hidden::Skip) const {
    std::vector<T*> found;
    CollectBelow(found, hidden);
    return found;
  }
  template <class T>
  T* GetFirstBelow(Hidden hidden = Hidden::Skip) const {
    if (hidden == Hidden::Skip && !activeInTree_) return nullptr;
    if (T* here = Get<T>()) return here;
    for (const auto& child : children_) {
      if (T* found = child->template GetFirstBelow<T>(hidden)) return found;
    }
    return nullptr;
  }
  /// Here, then on the parents, nearest first.
  template <class T>
  T* GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent_) {
      if (T* found = at->Get<T>()) return found;
    }
    return nullptr;
  }

  /// Detaches, hides and ends it with all that runs on it, now; the memory goes at the end of the step.
  void Destroy();
  /// The same, but the `OnDestroyed` hooks run now too.
  void DestroyNow();
  void DestroyChildren();

  /// A copy of the whole subtree under `parent`, at the same place in it. References inside point to the copy's parts.
  SceneObject& CopyTo(SceneObject& parent) const;

  /// What runs on this object and is a T, latest first: tweens, timers, routines.
  template <class T>
  std::vector<T*> GetRunning() const {
    std::vector<T*> found;
    for (Belonging* at = belongings_; at; at = at->next_) {
      if (T* one = dynamic_cast<T*>(at)) found.push_back(one);
    }
    return found;
  }

  /// Grows whenever another set of active parts, or another order of them, may stand in the world.
  static int64_t TreeChanges() { return treeChanges_; }

  /// Something below changed its size or content: the layout looks at this branch once before the next picture.
  void MarkLayout();
  /// True if marked since the last time.
  bool TakeLayoutMark() { return std::exchange(layoutMarked_, false); }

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
  void TellDestroyed();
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

  inline static int64_t treeChanges_ = 0;

  std::string name_, tag_;
  bool active_ = true, activeInTree_ = false, layoutMarked_ = false;
  SceneObject* parent_ = nullptr;
  engine::Place place_;
  std::vector<std::unique_ptr<SceneObject>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  Belonging* belongings_ = nullptr;
};

}  // namespace engine
