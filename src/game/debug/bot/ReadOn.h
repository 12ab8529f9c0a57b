#pragma once

#include "engine/scene/Routine.h"

namespace game {

/// Advances the story on the screen by one step: an answer, a button or a tap. Pays for nothing.
engine::Routine ReadOn();

}  // namespace game
