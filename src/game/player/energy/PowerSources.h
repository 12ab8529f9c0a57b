#pragma once

#include <map>

#include "game/core/TransferScenes.h"

namespace game {

/// Numbers of energy points by where they came from.
using PowerSources = std::map<PowerSceneType, int>;

}  // namespace game
