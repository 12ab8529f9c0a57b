#include "game/dressup/DressUpHelper.h"

#include "engine/base/run/PerRun.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/chapter/ChapterFiles.h"
#include "game/data/FindRow.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

engine::PerRun<engine::Ref<MixAndMatchSkinBaseManager>> curCharacter;

MixAndMatchSkinBaseManager* Spawn(const DRCharacters& person) {
  PoolPrefabBase& spawned = PrefabPoolManager::Instance().SpawnCharacter(&person);
  *curCharacter = dynamic_cast<MixAndMatchSkinBaseManager*>(&spawned);
  return curCharacter->Get();
}

}  // namespace

MixAndMatchSkinBaseManager* DressUpHelper::SpawnCharacter() {
  const auto chapter = ChapterFiles::LoadTaskData();
  const DRCharacters* person = chapter ? FindRow<DRCharacters>(chapter->characterID) : nullptr;
  if (!person) return nullptr;
  User().SwitchCharacter(person->Id);
  return Spawn(*person);
}

MixAndMatchSkinBaseManager* DressUpHelper::SpawnCharacter(int id) {
  const DRCharacters* person = FindRow<DRCharacters>(id);
  if (!person) return nullptr;
  MixAndMatchSkinBaseManager* spawned = Spawn(*person);
  TLog::ClosetPageShow(id);
  return spawned;
}

void DressUpHelper::DespawnCharacter() {
  if (MixAndMatchSkinBaseManager* shown = CurCharacter()) PrefabPoolManager::Instance().DespawnObj(*shown);
}

MixAndMatchSkinBaseManager* DressUpHelper::CurCharacter() {
  return curCharacter->Get();
}

}  // namespace game
