#pragma once

#include <string_view>

#include "game/dressup/effects/DressEffect.h"

namespace game {

/// An effect that an animation starts or stops at one of its events.
struct AnimationEvent {
  DressEffect effect = DressEffect::None;
  DressSpot spot = DressSpot::Face;
  bool starts = true;

  /// Returns DressEffect::None for an unknown event.
  static AnimationEvent Find(std::string_view name);
};

}  // namespace game
