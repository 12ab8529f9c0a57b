#pragma once

#include "engine/anim/Sequence.h"

namespace game {

/// Twice, after half a second each: the telephone trembles, and so does the one in the player's hand.
void AppendPhoneShakes(engine::Sequence& sequence, engine::SceneObject& phone);

}  // namespace game
