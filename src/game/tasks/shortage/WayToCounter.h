#pragma once

namespace game {

/// From home to the counter, where coins and tools are earned.
void GoToCounter();

}  // namespace game
