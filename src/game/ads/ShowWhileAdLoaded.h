#pragma once

#include <vector>

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// Shows the button while a rewarded ad is loaded, and the `otherwise` objects while none is. Checks every second:
/// `Start(ShowWhileAdLoaded(*AdBtn, {NoAdText.Get()}))`.
engine::Routine ShowWhileAdLoaded(engine::SceneObject& button, std::vector<engine::SceneObject*> otherwise);

}  // namespace game
