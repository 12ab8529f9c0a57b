#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Rests.h"

/// What the records hear of bubbles.
namespace game::Bubbles {

void TellBubbleCame(const MergeItemStatusModel& bubble);

/// What became of it. Films are told one by one where it takes several.
enum class BubbleFate { Opened, SawFilm, LeftEnergy, LeftCoins, LeftThing, LeftNothing };
/// Before anything of it changes.
void TellBubbleFate(const MergeItemStatusModel& bubble, Rests::CDEnd why, BubbleFate fate);

}  // namespace game::Bubbles
