#pragma once

#include "game/merge/board/Board.h"

namespace game {

class MergeBottomUI;
class MergeOrderUI;
class MergeUI;

/// Taps and drags on the player's own board.
namespace BoardInput {

// Parts of the counter. All return nullptr unless the player is there

MergeUI* Screen();
MergeBottomUI* Bar();
MergeOrderUI* OrderBar();

void SelectItem(Board::Cell& cell);
/// Taps the item in this cell.
void Tap(Board::Cell& cell);
/// Moves an item onto another one. Returns how many seconds to wait.
double FlyMerge(Board::Cell& dragged, Board::Cell& target);
/// Pays gems to end the cooldown of a box.
void StopItemCDByDiamond(Board::Cell& box);

}  // namespace BoardInput
}  // namespace game
