#pragma once

#include "game/merge/board/Board.h"

/// Makes an item usable now: ends a box's cooldown, frees a grey item or opens a bubble.
namespace game {

/// Pays with diamonds. Returns false if there is nothing to speed up, or if the player can't pay; the store then opens.
bool SpeedUpForDiamonds(Board& board, const ItemRecord& item);
/// Call this after the player has watched the ad.
void SpeedUpForAd(Board& board, const ItemRecord& item);
/// Does the same for free. Players get this once, in a guide.
void SpeedUpForFree(Board& board, const ItemRecord& item);

}  // namespace game
