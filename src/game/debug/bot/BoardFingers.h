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

/// Of what can be used now, the highest of that kind; none when there is none.
Board::Cell* FindBest(int itemType);

void Select(Board::Cell& cell);
/// Uses what lies there.
void Tap(Board::Cell& cell);
/// Returns the seconds that it takes.
double DragOnto(Board::Cell& from, Board::Cell& to);
/// Ends a rest with gems.
void Wake(Board::Cell& box);

}  // namespace BoardFingers
}  // namespace game
