#pragma once

#include "engine/base/run/PerRun.h"

namespace game {

/// Whether an automatic test is tapping through the screens. Pop-ups then don't open by themselves until the game ends.
inline engine::PerRun<bool> UITesting;

}  // namespace game
