// The counter of the shop. MergeGameScene assembles it from the parts of other rooms: the board and the bar below it
// come from merge/, the guests above from orders/.

#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/counter/MergeGameScene.h"

void game::Rooms::Counter() {
  framework::SceneClasses::Instance().Add<MergeGameScene>();
}
