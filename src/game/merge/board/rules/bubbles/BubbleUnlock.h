#pragma once

#include <string_view>

/// When bubbles start to appear in the game.
namespace game::Bubbles {

struct BubblesOpen {
  bool open = false;
  bool isGuideBubble = false;  ///< this merge brings the bubble with which the guide introduces them
};
/// Returns whether the merge that made this item may bring a bubble.
BubblesOpen IsOpenBubbleFun(std::string_view configId);
/// Returns whether the order that unlocks bubbles has been shown, or a later one served.
bool CanCheckBubble();
/// Returns whether bubbles are unlocked for good.
bool AreBubblesUnlocked();

/// A few items always come with a bubble when they are first made. Returns true once for each of them.
bool IsSpecialBubble(std::string_view configId);

}  // namespace game::Bubbles
