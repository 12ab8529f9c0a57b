// Plays scripts. The builder turns content/stories into StoryPart records, and decides who stands where, how near, and
// where the reader looks; player/ plays them: StoryPartUI, StorySceneUI, StoryTalkUI. elements/ has what they show:
// what somebody says, an answer, a picture, a message. catalog/ has the two shelves of chapters: ChapterShelf is the
// list, ChapterCell the card that chapters of the main story and of side stories share. What is read again goes to the
// same scene with SceneChange::readAgain, and changes nothing. branch/ has the side stories: BranchStoryManager knows
// which letter comes next and pays when one was read to its end, all in one step; letters/ shows them at home and at
// the counter, choice/ begins and changes a story, album/ keeps its pictures.

#include "framework/forms/FormClasses.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/story/StoryManager.h"
#include "game/story/catalog/StoryCharacterDirSystemUI.h"
#include "game/story/catalog/StoryDirSystemUI.h"
#include "game/story/catalog/news/BuyNewStoryDialog.h"
#include "game/story/catalog/news/NewStorySubscriptionDialog.h"
#include "game/story/catalog/news/NewStoryUnlockDialog.h"
#include "game/story/player/StorySkipHintDialog.h"

void game::Rooms::Story() {
  for (const char* scene : {"StoryScene", "BranchStoryScene", "NoviceStoryScene"}) {
    framework::SceneClasses::Instance().Add<StoryManager>(scene);
  }
  framework::FormClasses::Instance().Add<StorySkipHintDialog>();
  framework::FormClasses::Instance().Add<StoryDirSystemUI>();
  framework::FormClasses::Instance().Add<StoryCharacterDirSystemUI>();
  framework::FormClasses::Instance().Add<BuyNewStoryDialog>();
  framework::FormClasses::Instance().Add<NewStorySubscriptionDialog>();
  framework::FormClasses::Instance().Add<NewStoryUnlockDialog>();
  Moments::Instance().Fill("ChapterCatalog::OpenAtHome", ChapterCatalog::OpenAtHome);
  Moments::Instance().Fill("NewStoryUnlockDialog::CheckShouldShow", NewStoryUnlockDialog::CheckShouldShow);
}
