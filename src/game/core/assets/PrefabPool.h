#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace game {

/// An object that is shown, hidden and shown again instead of being made anew.
class PoolPrefabBase : public engine::Component {
 public:
  int AssetId() const { return assetId_; }

  /// It has been made.
  virtual void OnInit() {}
  virtual void OnSpawn() {}
  virtual void OnDeSpawn() {}

 private:
  friend class PrefabPoolManager;
  int assetId_ = 0;
};

/// The same, which is hidden while nobody has it.
class ActivatablePoolPrefabBase : public PoolPrefabBase {
 public:
  void OnInit() override { Object().SetActive(false); }
  void OnSpawn() override { Object().SetActive(true); }
  void OnDeSpawn() override { Object().SetActive(false); }
};

/// Copies of one object, to be taken and given back. They lie in `home` while nobody has them.
class PrefabPool {
 public:
  PrefabPool(PoolPrefabBase& source, int count, engine::SceneObject& home);

  /// The one that came back last, or another copy. Throws when none is left and the original has gone.
  PoolPrefabBase& New();
  /// Nothing for one that is back already.
  void Delete(PoolPrefabBase& object);
  /// Ends those that nobody has.
  void Purge();

  int TotalCount() const { return static_cast<int>(free_.size() + used_.size()); }

 private:
  PoolPrefabBase& Copy() const;

  engine::Ref<PoolPrefabBase> source_;
  engine::Ref<engine::SceneObject> home_;
  std::vector<engine::Ref<PoolPrefabBase>> free_, used_;
};

}  // namespace game
