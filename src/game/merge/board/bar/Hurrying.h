#pragma once

#include "game/merge/board/Board.h"

/// Makes a thing usable now: a box that rests wakes up, what is grey can be moved, and bubbles open.
namespace game {

/// Pays its price. False when the player can't, and the store opens; also when there is nothing to hurry.
bool HurryByDiamonds(Board& board, const ItemRecord& item);
/// After the film.
void HurryByAd(Board& board, const ItemRecord& item);
/// As a present: the first time is on the house.
void HurryForFree(Board& board, const ItemRecord& item);

}  // namespace game
