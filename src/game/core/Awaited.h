#pragma once

#include <set>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// What a lower room asks for by name and no room has handed in yet: slots, facts, actions of the game's moments. A
/// test sees to it that the whole game leaves none; a test that begins with a few rooms goes on without them.
inline engine::PerRun<std::set<std::string_view>> awaited;

}  // namespace game
