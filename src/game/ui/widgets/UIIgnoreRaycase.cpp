#include "game/ui/widgets/UIIgnoreRaycase.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "game/core/input/EasyInput.h"

namespace game {

void UIIgnoreRaycase::OnFirstFrame() {
  for (engine::Graphic* graphic : Object().GetBelow<engine::Graphic>(engine::SceneObject::Hidden::Include)) {
    EasyInput::Instance().AddIgnoreUI(graphic->Object());
  }
}

}  // namespace game
