#pragma once

namespace game {

/// At home: the game may have ended after a task was paid, before its look was chosen or its chapter had ended. That
/// comes now.
void FinishWhatWasLeft();

}  // namespace game
