#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rules/Cooldowns.h"

/// Reports bubbles to analytics.
namespace game::Bubbles {

void ReportNewBubble(const MergeItemStatusModel& bubble);

/// What became of a bubble. If it takes several ads, each of them is reported.
enum class BubbleFate { Opened, AdWatched, LeftEnergy, LeftCoins, LeftItem, LeftNothing };
/// Call this before the bubble's record changes.
void ReportBubbleFate(const MergeItemStatusModel& bubble, Cooldowns::CDEnd why, BubbleFate fate);

}  // namespace game::Bubbles
