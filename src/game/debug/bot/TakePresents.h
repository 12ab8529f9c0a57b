#pragma once

namespace game {

/// Takes everything that costs a player only a few taps: the rewards of the pass, the gifts in the collection book, the
/// present of the day, the free spin of the wheel, and what timed events give.
void TakePresents();

}  // namespace game
