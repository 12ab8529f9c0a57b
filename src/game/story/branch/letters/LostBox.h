#pragma once

namespace game {

/// Gives the player a new box for side stories if they have lost theirs. Most items that letters need come from it.
void ReplaceLostBox();

}  // namespace game
