#pragma once

#include <vector>

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// Shows the button while a film is ready, and the others while there is none: one may be found while the player looks.
/// `Start(OfferFilm(*AdBtn, {NoAdText.Get()}))`.
engine::Routine OfferFilm(engine::SceneObject& button, std::vector<engine::SceneObject*> otherwise);

}  // namespace game
