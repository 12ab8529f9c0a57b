#pragma once

#include <string_view>

#include "game/dressup/effects/DressEffect.h"

namespace game {

/// What an animation asks for on its way: something begins to spray, or stops.
struct AnimationEvent {
  DressEffect effect = DressEffect::None;
  DressSpot spot = DressSpot::Face;
  bool starts = true;

  /// No effect for a name that nobody knows.
  static AnimationEvent Find(std::string_view name);
};

}  // namespace game
