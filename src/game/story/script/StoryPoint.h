#pragma once

#include "engine/base/values/Fields.h"
#include "engine/base/values/Geometry.h"

namespace game {

/// A point as scripts write it.
struct StoryPoint {
  FIELDS((float, x), (float, y))

  operator engine::Vec2() const { return {x, y}; }
};

}  // namespace game
