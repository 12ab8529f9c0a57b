#pragma once

#include "game/scenes/ProcedureBase.h"

namespace game {

/// Takes the player from home to the counter, where coins and tools are earned.
void GoToCounter(SourceType why = SourceType::Null);

}  // namespace game
