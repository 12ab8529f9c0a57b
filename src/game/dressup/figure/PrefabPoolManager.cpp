#include "game/dressup/figure/PrefabPoolManager.h"

#include <limits>
#include <numeric>
#include <stdexcept>

#include "engine/base/text/Format.h"
#include "engine/scene/Timers.h"
#include "game/chapter/ChapterFiles.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/story/StoryManager.h"

namespace game {
namespace {

// Returns the id of a character's object. One without an object of their own has the usual one.
int ObjectOf(const DRCharacters* character) {
  constexpr int kUsualObject = 6001;
  return character && character->PrefabID > 0 ? character->PrefabID : kUsualObject;
}

}  // namespace

void PrefabPoolManager::Init() {
  if (!paths_.empty()) return;
  paths_ = {{kDryMachine, "DressUp/Emma/Common/DryMachine#6010"},
            {kMaleDryMachine, "DressUp/Freddie/Common/MaleDryMachine#6011"}};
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
  return SpawnObj(ObjectOf(character));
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
  object.Object().SetParent(Object(), engine::SceneObject::Keep::InParent);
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

void PrefabPoolManager::PreloadCharacData(int chapterID, std::function<void()> done) {
  const auto chapter = ChapterFiles::LoadTaskData(chapterID);
  const auto path = paths_.find(ObjectOf(chapter ? FindRow<DRCharacters>(chapter->characterID) : nullptr));
  if (!chapter || path == paths_.end()) return PreloadStory("", std::move(done));
  AssetUtility::LoadGameObjectAsync(path->second, [done = std::move(done)](auto&&) { done(); });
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
