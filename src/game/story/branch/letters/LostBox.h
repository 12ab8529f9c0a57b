#pragma once

namespace game {

/// Most of what the letters ask for comes out of a box of their own. Whoever reads them and has none gets another.
void ReplaceLostBox();

}  // namespace game
