#pragma once

namespace game {

/// Plays from the start of the program to its end.
void BeginBot();

}  // namespace game
