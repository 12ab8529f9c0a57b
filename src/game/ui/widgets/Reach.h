#pragma once

#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// Whether the first target can be tapped: no dialog, curtain or edge of the screen is in the way. False without
/// targets.
bool IsInReach(const UIHollowOutImage::Targets& targets);
/// If the first target is in a list, scrolls until its whole entry is visible.
void BringIntoView(const UIHollowOutImage::Targets& targets);

}  // namespace game
