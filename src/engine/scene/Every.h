#pragma once

#include <functional>

#include "engine/scene/Routine.h"

namespace engine {

/// Calls `act` now, and again after each pause of `seconds`: `Start(Every(1, [this] { Refresh(); }))`. It goes on even
/// if `act` throws.
Routine Every(double seconds, std::function<void()> act);

}  // namespace engine
