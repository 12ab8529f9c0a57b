#pragma once

#include "game/scenes/ProcedureBase.h"

namespace game {

/// From home to the counter, where coins and tools are earned.
void GoToCounter(SourceType why = SourceType::Null);

}  // namespace game
