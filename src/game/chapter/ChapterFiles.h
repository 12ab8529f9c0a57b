#pragma once

#include <memory>

#include "game/chapter/DressUpLevelConfigModel.h"

/// Loads the files of the chapters, which list a chapter's tasks and say whom the player dresses in it.
namespace game::ChapterFiles {

/// Loads the file of a chapter, by default the current one. Returns nullptr and logs an error if there is none.
std::shared_ptr<const DressUpLevelConfigModel> LoadTaskData(int chapterID = 0);
/// Loads the file of the previous chapter. Returns nullptr if there was none.
std::shared_ptr<const DressUpLevelConfigModel> LoadLastTaskData();

/// Returns the number of the last chapter that has a file.
int LastChapter();
void InitLastChapterFileIndex();

}  // namespace game::ChapterFiles
