#include "game/tasks/chapter/DressUpHelper.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/assets/PrefabPoolManager.h"
#include "game/data/FindRow.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/line/StoryLineManager.h"

namespace game {
namespace {

using Model = std::shared_ptr<const DressUpLevelConfigModel>;

struct DressUpTaskListConfig {
  FIELDS((int, LastFileIndex))
};

engine::PerRun<int> lastChapter;
engine::PerRun<engine::Ref<MixAndMatchSkinBaseManager>> curCharacter;

Model Load(const DRStoryTaskDB& chapter) {
  return AssetUtility::LoadAssetSync<DressUpLevelConfigModel>("DataTables/" + chapter.ChapterFilePath);
}

MixAndMatchSkinBaseManager* Spawn(const DRCharacters& person) {
  constexpr int kUsualPerson = 6001;
  PoolPrefabBase& spawned =
      PrefabPoolManager::Instance().SpawnObj(person.PrefabID > 0 ? person.PrefabID : kUsualPerson);
  *curCharacter = dynamic_cast<MixAndMatchSkinBaseManager*>(&spawned);
  return curCharacter->Get();
}

}  // namespace

Model DressUpHelper::LoadTaskData(int chapterID) {
  const int chapter = chapterID < 1 ? User().Model().ChapterID : chapterID;
  const DRStoryTaskDB* row = StoryLineManager::GetStoryPart(chapter);
  if (!row) {
    engine::Log::Error("LoadTaskData-part=null");
    return nullptr;
  }
  Model model = Load(*row);
  if (!model) engine::Log::Error("LoadTaskData-result=NotExist");
  return model;
}

Model DressUpHelper::LoadLastTaskData() {
  const DRStoryTaskDB* row = StoryLineManager::Instance().LastStoryLineDB();
  return row ? Load(*row) : nullptr;
}

int DressUpHelper::LastChapter() {
  return *lastChapter;
}

void DressUpHelper::InitLastChapterFileIndex() {
  constexpr const char* kFiles[] = {"DataTables/TaskData/TaskListConfig.json",
                                    "DataTables/TaskDataBase/TaskListConfig.json"};
  constexpr int kOtherwise = 7;
  if (*lastChapter > 0) return;
  *lastChapter = kOtherwise;
  for (const char* file : kFiles) {
    if (const auto config = AssetUtility::LoadAssetSync<DressUpTaskListConfig>(file)) {
      *lastChapter = config->LastFileIndex;
      return;
    }
  }
}

MixAndMatchSkinBaseManager* DressUpHelper::SpawnCharacter() {
  const Model chapter = LoadTaskData();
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

MixAndMatchSkinBaseManager* DressUpHelper::CurCharacter() {
  return curCharacter->Get();
}

}  // namespace game
