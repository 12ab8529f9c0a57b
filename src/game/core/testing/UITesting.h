#pragma once

#include "engine/base/run/PerRun.h"

namespace game {

/// An automatic test taps through the screens: what comes up by itself stays away until the game ends.
inline engine::PerRun<bool> UITesting;

}  // namespace game
