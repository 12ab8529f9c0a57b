#pragma once

#include "engine/scene/SceneObject.h"

namespace game {

/// The layer that holds everything that flies: above all dialogs, just below the loading screens.
engine::SceneObject& FlightLayer();
/// Its sorting order.
int FlightOrder();

}  // namespace game
