#pragma once

#include <memory>

#include "game/tasks/chapter/DressUpLevelConfigModel.h"

namespace game {

class MixAndMatchSkinBaseManager;

/// The files of the chapters, and the person who is dressed in them.
namespace DressUpHelper {

/// Of the present chapter without an id. None, with a line in the log, for a chapter without a file.
std::shared_ptr<const DressUpLevelConfigModel> LoadTaskData(int chapterID = 0);
/// Of the chapter that was played before, if there was one.
std::shared_ptr<const DressUpLevelConfigModel> LoadLastTaskData();

/// The number of the last chapter that has a file.
int LastChapter();
void InitLastChapterFileIndex();

/// Puts the present chapter's person on the stage. None where there is nobody to put there.
MixAndMatchSkinBaseManager* SpawnCharacter();
/// Anybody, for the wardrobe.
MixAndMatchSkinBaseManager* SpawnCharacter(int id);
/// Who was put there last; none once that one has gone.
MixAndMatchSkinBaseManager* CurCharacter();

}  // namespace DressUpHelper
}  // namespace game
