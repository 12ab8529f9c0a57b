// Changes between scenes. Each scene has a procedure: those of home, the counter and the levels are in SceneProcedures,
// those of the stories in launch/scenes. curtain/ hides the change.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/scenes/curtain/MergeTransitionUI.h"
#include "game/scenes/curtain/NewStoryTransitionUI.h"

void game::Rooms::Scenes() {
  framework::FormClasses::Instance().Add<MergeTransitionUI>();
  framework::FormClasses::Instance().Add<NewStoryTransitionUI>();
}
