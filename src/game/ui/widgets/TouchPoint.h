#pragma once

#include "engine/base/values/Geometry.h"

namespace game {

/// Much longer one way than the other, as buttons are.
constexpr bool IsOblong(const engine::Rect& area) {
  constexpr float kLonger = 1.3f;
  return area.w > area.h * kLonger || area.h > area.w * kLonger;
}

/// Where a hand shows to tap: the middle of a thing, but only the edge of a button, so that its words can be read.
constexpr engine::Vec2 TouchPoint(const engine::Rect& area, bool fromAbove = false) {
  constexpr float kInside = 4;
  if (!IsOblong(area)) return area.Centre();
  return {area.Centre().x, fromAbove ? area.Top() - kInside : area.Bottom() + kInside};
}

}  // namespace game
