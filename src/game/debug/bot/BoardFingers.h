#pragma once

#include "game/merge/board/Board.h"

namespace game {

class MergeBottomUI;
class MergeUI;

/// What fingers do on the player's own board.
namespace BoardFingers {

// None while the player is elsewhere
MergeUI* Screen();
MergeBottomUI* Bar();

/// The highest of that kind, of those that do not rest if there are any; none when there is none.
Board::Cell* FindBest(int itemType);
/// The best box of that kind, else the one that such a box grows from.
Board::Cell* FindBox(int boxType);

void Select(Board::Cell& cell);
/// Uses what lies there.
void Tap(Board::Cell& cell);
/// Returns the seconds that it takes.
double DragOnto(Board::Cell& from, Board::Cell& to);
/// Ends a rest with gems.
void Wake(Board::Cell& box);

}  // namespace BoardFingers
}  // namespace game
