#pragma once

#include <string>
#include <vector>

#include "engine/anim/scenery/Scenery.h"

namespace game::TaskPlace {

/// Shows a place as the table "SpecialTaskSpine" describes it, with everything that was done there so far. If the row
/// has a background, it is shown behind the place.
void SetUp(engine::Scenery& place, engine::SceneObject& background, int row, const std::vector<std::string>& skins);

}  // namespace game::TaskPlace
