#pragma once

#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// A finger on the first target gets there: no dialog, curtain or edge is in the way. False without one.
bool IsInReach(const UIHollowOutImage::Targets& targets);
/// Scrolls the list in which the first target lies, if it lies in one, so that its whole entry can be seen.
void BringIntoView(const UIHollowOutImage::Targets& targets);

}  // namespace game
