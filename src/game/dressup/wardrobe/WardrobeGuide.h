#pragma once

#include "game/dressup/wardrobe/WardrobeOneProxy.h"

/// The first visit: a hand shows the way to somebody's clothes, to one of them, and back home. Whoever goes another way
/// finds it again at the same step.
namespace game::WardrobeGuide {

/// The player goes there from home.
void Begin();
bool IsAt(WardrobeGuideStep step);
/// Shows what is next, if that was it.
void Did(WardrobeGuideStep step);

}  // namespace game::WardrobeGuide
