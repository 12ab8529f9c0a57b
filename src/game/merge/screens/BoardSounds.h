#pragma once

/// The sounds of the board, by their numbers in content/sound/sounds.
namespace game::BoardSounds {
enum Sound : int {
  Merge = 2021,  ///< the first of five that rise with the level
  Land = 2026,   ///< an item arrives or lands
  Collect = 2027,
  Skip = 2028,    ///< a box's cooldown ends early
  Burst = 2029,   ///< a box gives its last item, or an item is cut
  Bubble = 2030,  ///< a new bubble
  BubblePop = 2031,
  Store = 2032,
  Unlock = 2035,
  Start = 2038,  ///< a treasure box or a processor begins its work
  NotYet = 2039,
  Free = 2042,  ///< the chains of a grey item fall off
  Pick = 2073,
  Refuse = 2075,
};
}  // namespace game::BoardSounds
