#pragma once

#include "game/merge/board/handlers/NormalItemHandler.h"

namespace game {

/// Things that work once. Scissors cut what they are dropped on into two of the level below, the accelerator wakes a
/// box that rests, and unlimited energy makes all taps free for a while.
class PropItemHandler : public NormalItemHandler {
 public:
  bool WorksOn(const MergeItemStatusModel& item, const MergeItemStatusModel& target) const override;
  DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const override;
  /// Only asks whether the player means it.
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// When he does. Nothing where that thing lies no longer.
TapResult UseInfinitePower(Board& board, const ItemRecord& item);

}  // namespace game
