// The chapters of the main story. ChapterFiles has what each asks of the player: its tasks, and whom he dresses. line/
// is their order, several stories one after the other. StoryRecorder tells the records where in a story he is.

#include "game/Rooms.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/StoryRecorder.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/Moments.h"
#include "game/player/Neighbours.h"

void game::Rooms::Chapters() {
  StoryRecorder::Instance().ProvideFacts();
  Moments::Instance().Fill("ChapterFiles::InitLastChapterFileIndex", ChapterFiles::InitLastChapterFileIndex);
  Moments::Instance().Fill("StoryLineManager::Init", [] { StoryLineManager::Instance(); });
  Neighbours::Instance().UpdateStoryLineAfterLogin = [](int chapterId, int storyLineId) {
    StoryLineManager::Instance().UpateStoryLineAfterLogin(chapterId, storyLineId);
  };
}
