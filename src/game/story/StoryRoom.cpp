#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/story/StoryManager.h"

void game::Rooms::Story() {
  for (const char* scene : {"StoryScene", "BranchStoryScene", "NoviceStoryScene"}) {
    framework::SceneClasses::Instance().Add<StoryManager>(scene);
  }
}
