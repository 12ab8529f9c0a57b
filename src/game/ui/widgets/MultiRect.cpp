/*
 * Lets a point through if it lies in a hole and catches it otherwise.
 */
#include "game/ui/widgets/MultiRect.h"

#include <algorithm>

namespace game {

void MultiRect::Clear() {
  rects_.clear();
  circles_.clear();
}

bool MultiRect::Hit(engine::Vec2 point) const {
  const engine::Rect box = Object().Place().Box();
  // In a box 200 wide that starts at -100, an x of 50 becomes 0.75.
  const engine::Vec2 part = (point - box.Min()) / box.Size();
  const auto isInRect = [&](const engine::Rect& rect) {
    return part.x >= rect.Left() && part.x < rect.Right() && part.y >= rect.Bottom() && part.y < rect.Top();
  };
  const auto isInCircle = [&](const Circle& circle) {
    // Scaled back to real lengths, so that holes stay round in a box that isn't square.
    return ((part - circle.centre) * box.Size()).Length() < circle.radius * box.h;
  };
  return std::none_of(rects_.begin(), rects_.end(), isInRect) &&
         std::none_of(circles_.begin(), circles_.end(), isInCircle);
}

}  // namespace game
