#include "framework/forms/FormClasses.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/player/Neighbours.h"
#include "game/story/StoryManager.h"
#include "game/story/ToBeContinueDialog.h"
#include "game/story/catalog/StoryCharacterDirSystemUI.h"
#include "game/story/catalog/StoryDirSystemUI.h"
#include "game/story/catalog/news/BuyNewStoryDialog.h"
#include "game/story/catalog/news/NewStorySubscriptionDialog.h"
#include "game/story/catalog/news/NewStoryUnlockDialog.h"
#include "game/story/line/StoryLineManager.h"
#include "game/story/player/StoryRecorder.h"
#include "game/story/player/StorySkipHintDialog.h"

void game::Rooms::Story() {
  for (const char* scene : {"StoryScene", "BranchStoryScene", "NoviceStoryScene"}) {
    framework::SceneClasses::Instance().Add<StoryManager>(scene);
  }
  framework::FormClasses::Instance().Add<StorySkipHintDialog>();
  framework::FormClasses::Instance().Add<ToBeContinueDialog>();
  framework::FormClasses::Instance().Add<StoryDirSystemUI>();
  framework::FormClasses::Instance().Add<StoryCharacterDirSystemUI>();
  framework::FormClasses::Instance().Add<BuyNewStoryDialog>();
  framework::FormClasses::Instance().Add<NewStorySubscriptionDialog>();
  framework::FormClasses::Instance().Add<NewStoryUnlockDialog>();
  StoryRecorder::Instance().ProvideFacts();
  Moments::Instance().Fill("ChapterCatalog::OpenAtHome", ChapterCatalog::OpenAtHome);
  Moments::Instance().Fill("NewStoryUnlockDialog::CheckShouldShow", NewStoryUnlockDialog::CheckShouldShow);
  Moments::Instance().Fill("StoryLineManager::Init", [] { StoryLineManager::Instance(); });
  Neighbours::Instance().UpdateStoryLineAfterLogin = [](int chapterId, int storyLineId) {
    StoryLineManager::Instance().UpateStoryLineAfterLogin(chapterId, storyLineId);
  };
}
