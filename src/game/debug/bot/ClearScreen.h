#pragma once

namespace game {

/// Takes what is given and closes what has come up by itself, so that the bot finds its way.
void ClearScreen();

}  // namespace game
