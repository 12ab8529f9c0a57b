// The chapters of the main story. ChapterFiles loads the tasks of each chapter and says whom the player dresses in it.
// line/ has the order of the chapters, which make up several stories. StoryRecorder tells analytics where in a story
// the player is.

#include "game/Rooms.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/StoryRecorder.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/Moments.h"
#include "game/player/PlayerHooks.h"

void game::Rooms::Chapters() {
  StoryRecorder::Instance().ProvideFacts();
  Moments::Instance().Register("ChapterFiles::InitLastChapterFileIndex", ChapterFiles::InitLastChapterFileIndex);
  Moments::Instance().Register("StoryLineManager::Init", [] { StoryLineManager::Instance(); });
  PlayerHooks::Instance().UpdateStoryLineAfterLogin = [](int chapterId, int storyLineId) {
    StoryLineManager::Instance().UpateStoryLineAfterLogin(chapterId, storyLineId);
  };
}
