#pragma once

#include <functional>
#include <map>
#include <string>

#include "game/core/assets/PrefabPool.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Keeps the person who is being dressed and the machine that dries hair, one object of each, over all scenes. Of other
/// things it has pools.
class PrefabPoolManager : public MonoSingleton<PrefabPoolManager> {
 public:
  static constexpr int kDryMachine = 6010, kMaleDryMachine = 6011;

  /// Learns from the table of persons what there is. Throws when two of them have one id.
  void Init();

  /// Shows the object of that id. It is the same one as before, or takes its place. Throws for an unknown id.
  PoolPrefabBase& SpawnObj(int assetId);
  void DespawnObj(PoolPrefabBase& object);

  /// Answers the id of the pool, which is another one when the first has a pool already.
  int CreatePool(int assetId, PoolPrefabBase& source, int poolSize);
  bool IsInPool(int assetId) const { return pools_.contains(assetId); }
  /// None where there is no such pool.
  PoolPrefabBase* Spawn(int assetId);
  void Despawn(PoolPrefabBase& object);
  /// Ends what nobody has.
  void Purge();

  // Each calls `done` in a later step, also when there is nothing to load or it can't be loaded
  void PreloadStoryPartAsset(int chapterId, std::function<void()> done);
  void PreloadBranchStoryPartAsset(int branchChapterId, std::function<void()> done);

 private:
  engine::Ref<PoolPrefabBase>& SlotOf(int assetId);
  void PreloadStory(const std::string& shortPath, std::function<void()> done);

  std::map<int, std::string> paths_;
  engine::Ref<PoolPrefabBase> person_, machine_;
  std::map<int, PrefabPool> pools_;
};

}  // namespace game
