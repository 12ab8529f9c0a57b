#pragma once

#include "engine/anim/Sequence.h"

namespace game {

/// Lets the phone shake twice, half a second apart. The player's own device vibrates too.
void AppendPhoneShakes(engine::Sequence& sequence, engine::SceneObject& phone);

}  // namespace game
