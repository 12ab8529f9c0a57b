#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Rests.h"

/// Reports bubbles to analytics.
namespace game::Bubbles {

void TellBubbleCame(const MergeItemStatusModel& bubble);

/// What became of a bubble. If it takes several ads, each of them is reported.
enum class BubbleFate { Opened, SawFilm, LeftEnergy, LeftCoins, LeftThing, LeftNothing };
/// Call this before the bubble's record changes.
void TellBubbleFate(const MergeItemStatusModel& bubble, Rests::CDEnd why, BubbleFate fate);

}  // namespace game::Bubbles
