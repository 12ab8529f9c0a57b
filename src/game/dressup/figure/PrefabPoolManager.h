#pragma once

#include <functional>
#include <map>
#include <string>

#include "game/core/assets/PrefabPool.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

struct DRCharacters;

/// Keeps one object for the character who is being dressed and one for the hair dryer, across all scenes. Everything
/// else comes from pools.
class PrefabPoolManager : public MonoSingleton<PrefabPoolManager> {
 public:
  static constexpr int kDryMachine = 6010, kMaleDryMachine = 6011;

  /// Reads the ids of all characters from their table. Throws if two of them share an id.
  void Init();

  /// Shows a character. One without an object of their own gets the usual one.
  PoolPrefabBase& SpawnCharacter(const DRCharacters* character);
  /// Shows the object of that id, reusing the last one if it has the same id. Throws for an unknown id.
  PoolPrefabBase& SpawnObj(int assetId);
  /// Hides the object and takes it back, so that it outlives the scene that it was in.
  void DespawnObj(PoolPrefabBase& object);

  /// Returns whether `assetId` had a pool already. The new pool then gets another id, which `source` has as its
  /// AssetId.
  bool CreatePool(int assetId, PoolPrefabBase& source, int poolSize, bool keepAsPrefabSource);
  bool IsInPool(int assetId) const { return pools_.contains(assetId); }
  /// Returns nullptr if there is no such pool.
  PoolPrefabBase* Spawn(int assetId);
  void Despawn(PoolPrefabBase& object);
  /// Returns the number of objects in all pools, whether in use or not.
  int GetTotalCount() const;
  /// Destroys pooled objects that are not in use.
  void Purge();
  /// Forgets all pools, but destroys nothing.
  void Clear() { pools_.clear(); }

  // All of them call `done` in a later step, even if there is nothing to load or loading fails
  /// Prepares the character whom the player dresses in that chapter.
  void PreloadCharacData(int chapterID, std::function<void()> done);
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
