#pragma once

#include "engine/base/values/Geometry.h"

namespace game {

/// Whether one side is much longer than the other, as with buttons.
constexpr bool IsOblong(const engine::Rect& area) {
  constexpr float kLonger = 1.3f;
  return area.w > area.h * kLonger || area.h > area.w * kLonger;
}

/// Where a guide's hand points: the middle of an item, but the edge of a button, so that its text stays readable.
constexpr engine::Vec2 TouchPoint(const engine::Rect& area, bool fromAbove = false) {
  constexpr float kInside = 4;
  if (!IsOblong(area)) return area.Centre();
  return {area.Centre().x, fromAbove ? area.Top() - kInside : area.Bottom() + kInside};
}

}  // namespace game
