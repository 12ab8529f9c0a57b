#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace game {

/// Base class of pooled objects, which are hidden and shown again instead of being created anew.
class PoolPrefabBase : public engine::Component {
 public:
  int AssetId() const { return assetId_; }

  /// Called once, after the object was created.
  virtual void OnInit() {}
  virtual void OnSpawn() {}
  virtual void OnDeSpawn() {}

 private:
  friend class PrefabPoolManager;
  int assetId_ = 0;
};

/// A pooled object that is inactive while nobody uses it.
class ActivatablePoolPrefabBase : public PoolPrefabBase {
 public:
  void OnInit() override { Object().SetActive(false); }
  void OnSpawn() override { Object().SetActive(true); }
  void OnDeSpawn() override { Object().SetActive(false); }
};

/// A pool of copies of one object. Unused copies are children of `home`.
class PrefabPool {
 public:
  PrefabPool(PoolPrefabBase& source, int count, engine::SceneObject& home);

  /// Returns the copy that was freed last, or creates another one. Throws if none is free and the original is gone.
  PoolPrefabBase& New();
  /// Returns an object to the pool. Does nothing if it is there already.
  void Delete(PoolPrefabBase& object);
  /// Destroys all unused copies.
  void Purge();

  int TotalCount() const { return static_cast<int>(free_.size() + used_.size()); }

 private:
  PoolPrefabBase& Copy() const;

  engine::Ref<PoolPrefabBase> source_;
  engine::Ref<engine::SceneObject> home_;
  std::vector<engine::Ref<PoolPrefabBase>> free_, used_;
};

}  // namespace game
