#pragma once

namespace game {

/// Lets the bot play until the program ends.
void BeginBot();

}  // namespace game
