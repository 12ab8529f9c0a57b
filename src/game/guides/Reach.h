#pragma once

#include "game/guides/overlay/UIHollowOutImage.h"

namespace game {

/// A finger on the first target gets there: no dialog, curtain or edge is in the way. False without one.
bool IsInReach(const UIHollowOutImage::Targets& targets);

}  // namespace game
