#include "game/dressup/figure/PrefabPoolManager.h"

#include <limits>
#include <numeric>
#include <stdexcept>

#include "engine/base/text/Format.h"
#include "engine/scene/Timers.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/story/StoryManager.h"

namespace game {

void PrefabPoolManager::Init() {
  if (!paths_.empty()) return;
  paths_ = {{kDryMachine, "machines/dryer"}, {kMaleDryMachine, "machines/dryer-small"}};
  const auto* persons = GameEntry::DataTable().Table<DRCharacters>();
  if (!persons) return;
  for (const DRCharacters* person : persons->All()) {
    if (!paths_.emplace(person->PrefabID, person->PrefabPath).second) {
      throw std::runtime_error(engine::Format("two characters have the same PrefabID {0}", person->PrefabID));
    }
  }
}

engine::Ref<PoolPrefabBase>& PrefabPoolManager::SlotOf(int assetId) {
  return assetId == kDryMachine || assetId == kMaleDryMachine ? machine_ : person_;
}

PoolPrefabBase& PrefabPoolManager::SpawnCharacter(const DRCharacters* character) {
  constexpr int kUsualObject = 6001;
  return SpawnObj(character && character->PrefabID > 0 ? character->PrefabID : kUsualObject);
}

PoolPrefabBase& PrefabPoolManager::SpawnObj(int assetId) {
  engine::Ref<PoolPrefabBase>& slot = SlotOf(assetId);
  if (!slot || slot->assetId_ != assetId) {
    const auto path = paths_.find(assetId);
    if (path == paths_.end()) throw std::out_of_range(engine::Format("there is no person or machine {0}", assetId));
    if (slot) slot->Object().DestroyNow();
    engine::SceneObject& object = Object().Adopt(AssetUtility::LoadGameobjecSync(path->second));
    slot = &object.GetOrAdd<PoolPrefabBase>();
    slot->assetId_ = assetId;
    slot->OnInit();
  }
  slot->Object().SetActive(true);
  slot->OnSpawn();
  return *slot;
}

void PrefabPoolManager::DespawnObj(PoolPrefabBase& object) {
  object.Object().SetActive(false);
  object.OnDeSpawn();
}

bool PrefabPoolManager::CreatePool(int assetId, PoolPrefabBase& source, int poolSize, bool keepAsPrefabSource) {
  int id = assetId;
  for (int next = std::numeric_limits<int>::min(); pools_.contains(id);) id = ++next;
  source.assetId_ = id;
  pools_.emplace(id, PrefabPool(source, poolSize, Object(), keepAsPrefabSource));
  return id != assetId;
}

PoolPrefabBase* PrefabPoolManager::Spawn(int assetId) {
  const auto pool = pools_.find(assetId);
  return pool == pools_.end() ? nullptr : &pool->second.New();
}

void PrefabPoolManager::Despawn(PoolPrefabBase& object) {
  if (const auto pool = pools_.find(object.AssetId()); pool != pools_.end()) pool->second.Delete(object);
}

int PrefabPoolManager::GetTotalCount() const {
  return std::accumulate(pools_.begin(), pools_.end(), 0,
                         [](int count, const auto& pool) { return count + pool.second.TotalCount(); });
}

void PrefabPoolManager::Purge() {
  for (auto& [id, pool] : pools_) pool.Purge();
}

void PrefabPoolManager::PreloadStoryPartAsset(int chapterId, std::function<void()> done) {
  const auto* row = FindRow<DRStoryTaskDB>(chapterId);
  PreloadStory(row ? row->StoryAssetsPath : "", std::move(done));
}

void PrefabPoolManager::PreloadBranchStoryPartAsset(int branchChapterId, std::function<void()> done) {
  const auto* row = FindRow<DRMBranchStory>(branchChapterId);
  PreloadStory(row ? row->StoryAssetsPath : "", std::move(done));
}

void PrefabPoolManager::PreloadStory(const std::string& shortPath, std::function<void()> done) {
  if (IsNone(shortPath)) {
    engine::Timers::Instance().After(Object(), 0, std::move(done));
    return;
  }
  StoryManager::Load(shortPath, [done](const framework::AssetRef&) { done(); });
}

}  // namespace game
