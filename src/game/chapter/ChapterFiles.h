#pragma once

#include <memory>

#include "game/chapter/DressUpLevelConfigModel.h"

/// What each chapter asks of the player, and whom he dresses in it.
namespace game::ChapterFiles {

/// Of the present chapter without an id. None, with a line in the log, for a chapter without a file.
std::shared_ptr<const DressUpLevelConfigModel> LoadTaskData(int chapterID = 0);
/// Of the chapter that was played before, if there was one.
std::shared_ptr<const DressUpLevelConfigModel> LoadLastTaskData();

/// The number of the last chapter that has a file.
int LastChapter();
void InitLastChapterFileIndex();

}  // namespace game::ChapterFiles
