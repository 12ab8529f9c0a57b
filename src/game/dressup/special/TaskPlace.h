#pragma once

#include <string>
#include <vector>

#include "engine/anim/scenery/Scenery.h"

namespace game::TaskPlace {

/// Shows a place as the table "SpecialTaskSpine" describes it, with what was done there so far, and behind it a
/// background where the row has one.
void SetUp(engine::Scenery& place, engine::SceneObject& background, int row, const std::vector<std::string>& skins);

}  // namespace game::TaskPlace
