#pragma once

#include <string>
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
  /// With `keepAsPrefabSource`, the original itself becomes a child of `home`, too.
  PrefabPool(PoolPrefabBase& source, int count, engine::SceneObject& home, bool keepAsPrefabSource);

  /// Returns the copy that was freed last. If none is free, creates one beside `home`; throws if the original is gone.
  PoolPrefabBase& New();
  /// Returns an object to the pool. Does nothing if it is there already.
  void Delete(PoolPrefabBase& object);
  /// Destroys all unused copies.
  void Purge();

  int FreeCount() const { return static_cast<int>(free_.size()); }
  int UsedCount() const { return static_cast<int>(used_.size()); }
  int TotalCount() const { return FreeCount() + UsedCount(); }
  /// Returns the original's name with the counts for the log, such as "Lamp T3-U1:F2".
  std::string ToString() const;

 private:
  PoolPrefabBase& Copy(engine::SceneObject& parent) const;

  engine::Ref<PoolPrefabBase> source_;
  engine::Ref<engine::SceneObject> home_;
  std::vector<engine::Ref<PoolPrefabBase>> free_, used_;
};

}  // namespace game
