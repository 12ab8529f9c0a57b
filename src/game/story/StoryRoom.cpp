// Plays stories. The builder turns content/stories into StoryPart records, and decides where characters stand, how near
// they are and where the reader looks.
// player/ plays them: StoryPartUI, StorySceneUI, StoryTalkUI. elements/ has what they show, such as spoken lines,
// answers, pictures and messages.
// catalog/ has the two lists of chapters: ChapterShelf is the list, ChapterCell the card that chapters of the main
// story and of side stories share. branch/ has the side stories, whose chapters are letters. BranchStoryManager knows
// which letter comes next; when one is read to its end for the first time, it takes the letter's items and gives the
// reward in a single step. letters/ shows them at home and at the counter, choice/ begins and switches stories, album/
// keeps their pictures.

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
  Moments::Instance().Register("ChapterCatalog::OpenAtHome", ChapterCatalog::OpenAtHome);
  Moments::Instance().Register("NewStoryUnlockDialog::CheckShouldShow", NewStoryUnlockDialog::CheckShouldShow);
}
