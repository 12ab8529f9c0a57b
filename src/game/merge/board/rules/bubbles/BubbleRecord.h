#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/boxes/BoxRest.h"

/// What the records hear of bubbles.
namespace game::MergeGameUtility {

void TellBubbleCame(const MergeItemStatusModel& bubble);

/// What became of it. Films are told one by one where it takes several.
enum class BubbleFate { Opened, SawFilm, LeftEnergy, LeftCoins, LeftThing, LeftNothing };
/// Before anything of it changes.
void TellBubbleFate(const MergeItemStatusModel& bubble, CDEnd why, BubbleFate fate);

}  // namespace game::MergeGameUtility
