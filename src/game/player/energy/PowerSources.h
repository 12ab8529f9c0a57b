#pragma once

#include <map>

#include "game/core/TransferScenes.h"

namespace game {

/// How many pieces of some energy came from where.
using PowerSources = std::map<PowerSceneType, int>;

}  // namespace game
