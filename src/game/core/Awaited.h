#pragma once

#include <set>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// Names of slots, facts and moment actions that no room has supplied yet. A test checks that the whole game leaves
/// none; tests that start only a few rooms run without them.
inline engine::PerRun<std::set<std::string_view>> awaited;

}  // namespace game
