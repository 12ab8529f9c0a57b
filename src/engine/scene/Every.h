#pragma once

#include <functional>

#include "engine/scene/Routine.h"

namespace engine {

/// Does it now, and again after each pause: `Start(Every(1, [this] { Refresh(); }))`.
Routine Every(double seconds, std::function<void()> act);

}  // namespace engine
