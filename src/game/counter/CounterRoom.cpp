// The counter of the shop. MergeGameScene puts together what other rooms show there: merge/ the board and the bar below
// it, orders/ the guests above.

#include "framework/resources/scenes/SceneClasses.h"
#include "game/Rooms.h"
#include "game/counter/MergeGameScene.h"

void game::Rooms::Counter() {
  framework::SceneClasses::Instance().Add<MergeGameScene>();
}
