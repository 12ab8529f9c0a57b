#pragma once

#include "game/dressup/wardrobe/WardrobeOneProxy.h"

/// The guide for the first visit. A hand leads the player to a character's clothes, to one of them, and back home. If
/// the player goes elsewhere, the guide continues at the same step later.
namespace game::WardrobeGuide {

/// Starts the guide when the player opens the wardrobe from the home page.
void Begin();
bool IsAt(WardrobeGuideStep step);
/// Makes this the current step. Two of them lead on at once.
void ShowWardrobeGuide(WardrobeGuideStep step);
/// Moves on to the next step if `step` is the current one.
void CompleteStep(WardrobeGuideStep step, bool isRecorded = true);

}  // namespace game::WardrobeGuide
