#include "game/debug/console/views/GamePassView.h"

#include "engine/ui/controls/Button.h"
#include "game/core/StandIn.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {

void GamePassView::OnCreated() {
  for (engine::Button* button : Object().GetBelow<engine::Button>(engine::SceneObject::Hidden::Include)) {
    UIExtension::AddClickListener(*button, [button] {
      TellNotBuilt(button->Object().Name());
      UIManager::Toast("Not built yet");
    });
  }
}

}  // namespace game
