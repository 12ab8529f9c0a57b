#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace game {

/// A component that resets its object before that goes back to its pool.
class IRecyclable {
 public:
  virtual ~IRecyclable() = default;
  virtual void ResetBeforeRecycle() = 0;
};

/// A pool of copies of one object. Idle copies are hidden children of the pool.
class MergeObjectPool : public engine::Component {
 public:
  /// Makes `initialSize` copies in advance.
  explicit MergeObjectPool(engine::SceneObject& original, int initialSize = 0)
      : template_(original), initialSize_(initialSize) {}

  /// Returns an active copy. It is a child of the pool until the caller moves it.
  engine::SceneObject& GetObject();
  /// Takes back a copy. Ignores nullptr and objects that are not from this pool.
  void ReturnObject(engine::SceneObject* object);
  /// Takes back all active copies that are still children of the pool.
  void Reset();

  void OnCreated() override;

 private:
  void MakeCopy();

  engine::Ref<engine::SceneObject> template_;
  int initialSize_;
  std::vector<engine::Ref<engine::SceneObject>> idle_;
};

/// Ties a copy to its pool.
class MergePooledObject : public engine::Component {
 public:
  explicit MergePooledObject(MergeObjectPool& pool) : pool_(pool) {}
  bool IsFrom(const MergeObjectPool& pool) const { return pool_ == &pool; }
  /// Returns the object to its pool, or destroys it if the pool is gone.
  void Return();

 private:
  engine::Ref<MergeObjectPool> pool_;
};

/// Returns its object to the pool some seconds after it has appeared.
class MergeAutoKillPooled : public engine::Component {
 public:
  void OnEnabled() override { shownFor_ = 0; }
  void OnFrame(float seconds) override;

 private:
  float shownFor_ = 0;
};

}  // namespace game
