/*
 * Writes the player's place in the story into the shared UserModel and requests a save with each
 * change. Chapter changes also go to analytics, and the flag for the end of all stories is
 * followed by an event. The config and the history are separate lists of chapter ids, so clearing
 * or replacing one leaves the other as it was.
 */
#include "game/player/profile/UserStory.h"

#include "game/analytics/events/UserProperties.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

namespace game {

void UserStory::SetChapterID(int chapterId) {
  SetAndSave(Model().ChapterID, chapterId);
  TLog::ThinkingUserChapterId(chapterId);
  TLog::ThinkingUserChapterName(GetChapterName(chapterId));
}

std::string UserStory::GetChapterName(int chapterId) const {
  const DRCharacterDirSys* row = FindRow<DRCharacterDirSys>(chapterId);
  return row ? row->ChapterTitle : "";
}

void UserStory::SetStoryLineId(int id) {
  SetAndSave(Model().StoryLineID, id);
}

void UserStory::AddStoryLineConfig(int chapterId) {
  AddOnce(Model().StoryLineConfig, chapterId);
  Save();
}

void UserStory::ClearStoryLineConfig() {
  SetAndSave(Model().StoryLineConfig, std::vector<int>());
}

void UserStory::AddStoryLineHistory(int chapterId) {
  if (AddOnce(Model().StroyLineHistroy, chapterId)) Save();
}

void UserStory::ReplaceStoryLineHistory(std::vector<int> chapterIds) {
  SetAndSave(Model().StroyLineHistroy, std::move(chapterIds));
}

void UserStory::SetIsReachAllStroyEnd(bool reached) {
  SetAndSave(Model().IsReachAllStroyEnd, reached);
  // Comes after the new value is stored, so listeners that read the model already see it.
  EventManager::Instance().NotifyEvent(EventId::AllStoriesFinished);
}

void UserStory::SetSceneStatus(SceneStatus status) {
  SetAndSave(Model().status, status);
}

}  // namespace game
