#pragma once

#include "game/merge/board/Board.h"

namespace game {

class MergeBottomUI;
class MergeUI;

/// Taps and drags on the player's own board.
namespace BoardInput {

// Both return nullptr unless the player is at the counter
MergeUI* Screen();
MergeBottomUI* Bar();

/// Returns the highest item of this type, preferring those that aren't cooling down, or nullptr.
Board::Cell* FindBest(int itemType);
/// Returns the best box of this type, or of the type that such boxes are made from, or nullptr.
Board::Cell* FindBox(int boxType);

void Select(Board::Cell& cell);
/// Taps the item in this cell.
void Tap(Board::Cell& cell);
/// Returns how many seconds the drag takes.
double DragOnto(Board::Cell& from, Board::Cell& to);
/// Pays gems to end the cooldown of a box.
void SkipCooldown(Board::Cell& box);

}  // namespace BoardInput
}  // namespace game
