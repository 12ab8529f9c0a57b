// From scene to scene. A scene is a procedure: SceneProcedures has home, the counter and the levels, launch/scenes
// those of the stories. curtain/ hides the change. Surprises says whether something may come up by itself just now.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/scenes/curtain/MergeTransitionUI.h"
#include "game/scenes/curtain/NewStoryTransitionUI.h"

void game::Rooms::Scenes() {
  framework::FormClasses::Instance().Add<MergeTransitionUI>();
  framework::FormClasses::Instance().Add<NewStoryTransitionUI>();
}
