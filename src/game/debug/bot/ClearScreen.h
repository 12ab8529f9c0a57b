#pragma once

namespace game {

/// Collects rewards and closes pop-ups that are in the bot's way.
void ClearScreen();

}  // namespace game
