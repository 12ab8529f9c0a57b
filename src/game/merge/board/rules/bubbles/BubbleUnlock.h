#pragma once

#include <string_view>

/// Since when bubbles come.
namespace game::Bubbles {

struct BubblesOpen {
  bool open = false;
  bool isGuideBubble = false;  ///< the merge that opens them brings the one by which the player learns of them
};
/// Asked for each merge, with the thing that came of it.
BubblesOpen IsOpenBubbleFun(std::string_view configId);
/// They are open for good.
bool KnowsBubbles();

/// A few things come in a bubble when they are made first. True once for each of them.
bool IsSpecialBubble(std::string_view configId);

}  // namespace game::Bubbles
