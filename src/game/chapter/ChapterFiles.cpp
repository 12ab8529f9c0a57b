/*
 * Finds a chapter's row through StoryLineManager and loads the file whose path the row holds. The
 * number of the last chapter is kept apart from this, in lastChapter, and LastChapter only returns
 * it, so InitLastChapterFileIndex has to run first.
 */
#include "game/chapter/ChapterFiles.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/assets/AssetUtility.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using Model = std::shared_ptr<const DressUpLevelConfigModel>;

struct DressUpTaskListConfig {
  FIELDS((int, LastFileIndex))
};

engine::PerRun<int> lastChapter;

Model Load(const DRStoryTaskDB& chapter) {
  return AssetUtility::LoadAssetSync<DressUpLevelConfigModel>("DataTables/" + chapter.ChapterFilePath);
}

}  // namespace

Model ChapterFiles::LoadTaskData(int chapterID) {
  // Any id below 1, such as the default 0, stands for the player's current chapter.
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

Model ChapterFiles::LoadLastTaskData() {
  const DRStoryTaskDB* row = StoryLineManager::Instance().LastStoryLineDB();
  return row ? Load(*row) : nullptr;
}

int ChapterFiles::LastChapter() {
  return *lastChapter;
}

void ChapterFiles::InitLastChapterFileIndex() {
  constexpr const char* kFiles[] = {"DataTables/TaskData/TaskListConfig.json",
                                    "DataTables/TaskDataBase/TaskListConfig.json"};
  constexpr int kLastIfUnknown = 7;
  // A positive number from an earlier call is kept, so the files aren't read again.
  if (*lastChapter > 0) return;
  *lastChapter = kLastIfUnknown;
  // The first file that loads decides, and the second is only tried if the first is missing. If
  // neither loads, 7 remains.
  for (const char* file : kFiles) {
    if (const auto config = AssetUtility::LoadAssetSync<DressUpTaskListConfig>(file)) {
      *lastChapter = config->LastFileIndex;
      return;
    }
  }
}

}  // namespace game
