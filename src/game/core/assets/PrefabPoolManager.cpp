/*
 * Spawns persons and machines by asset id, and calls back when the assets of a story part are
 * ready. Init maps ids to paths and has to run before the first spawn. There is one slot for a
 * machine and one for a person, so spawning another id of the same kind destroys the object that
 * held the slot.
 */
#include "game/core/assets/PrefabPoolManager.h"

#include <stdexcept>

#include "engine/base/text/Format.h"
#include "engine/scene/Timers.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/story/StoryManager.h"

namespace game {

void PrefabPoolManager::Init() {
  // The machines are entered before the table is read, so after the first call every further one
  // ends here.
  if (!paths_.empty()) return;
  paths_ = {{kDryMachine, "machines/dryer"}, {kMaleDryMachine, "machines/dryer-small"}};
  const auto* persons = GameEntry::DataTable().Table<DRCharacters>();
  if (!persons) return;
  for (const DRCharacters* person : persons->All()) {
    // emplace refuses an id that is already in the map, so a person with the id of a machine is
    // rejected as well.
    if (!paths_.emplace(person->PrefabID, person->PrefabPath).second) {
      throw std::runtime_error(engine::Format("two persons have the PrefabID {0}", person->PrefabID));
    }
  }
}

engine::Ref<PoolPrefabBase>& PrefabPoolManager::SlotOf(int assetId) {
  return assetId == kDryMachine || assetId == kMaleDryMachine ? machine_ : person_;
}

PoolPrefabBase& PrefabPoolManager::SpawnObj(int assetId) {
  engine::Ref<PoolPrefabBase>& slot = SlotOf(assetId);
  // A living object with the same id is shown again without loading. Otherwise the path is looked
  // up before the old object is destroyed, so an unknown id throws and leaves the slot as it was.
  if (!slot || slot->assetId_ != assetId) {
    const auto path = paths_.find(assetId);
    if (path == paths_.end()) throw std::out_of_range(engine::Format("there is no person or machine {0}", assetId));
    if (slot) slot->Object().DestroyNow();
    engine::SceneObject& object = Object().Adopt(AssetUtility::LoadGameobjecSync(path->second));
    slot = &object.GetOrAdd<PoolPrefabBase>();
    slot->assetId_ = assetId;
  }
  slot->Object().SetActive(true);
  slot->OnSpawn();
  return *slot;
}

// The object is only hidden and keeps its slot, which lets the next spawn of the same id reuse it.
void PrefabPoolManager::DespawnObj(PoolPrefabBase& object) {
  object.Object().SetActive(false);
  object.OnDeSpawn();
}

void PrefabPoolManager::PreloadCharacData(int, std::function<void()> done) {
  engine::Timers::Instance().After(Object(), 0, std::move(done));
}

void PrefabPoolManager::PreloadStoryPartAsset(int chapterId, std::function<void()> done) {
  const auto* row = FindRow<DRStoryTaskDB>(chapterId);
  PreloadStory(row ? row->StoryAssetsPath : "", std::move(done));
}

void PrefabPoolManager::PreloadBranchStoryPartAsset(int branchChapterId, std::function<void()> done) {
  const auto* row = FindRow<DRMBranchStory>(branchChapterId);
  PreloadStory(row ? row->StoryAssetsPath : "", std::move(done));
}

// An empty path or "-1" means that there is nothing to load. The callback is then handed to a
// timer of zero seconds, so the caller gets its answer in this case, too.
void PrefabPoolManager::PreloadStory(const std::string& shortPath, std::function<void()> done) {
  constexpr const char* kNone = "-1";
  if (shortPath.empty() || shortPath == kNone) {
    engine::Timers::Instance().After(Object(), 0, std::move(done));
    return;
  }
  StoryManager::Load(shortPath, [done](const framework::AssetRef&) { done(); });
}

}  // namespace game
