#pragma once

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// Most things: they merge, fill processors, and finished tools go into the special storage.
class NormalItemHandler : public MergeItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Coins, energy and diamonds: a tap pays them out.
class CurrencyItemHandler : public NormalItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// A tap gives it to whoever is hungry beside that board.
class CatFoodItemHandler : public NormalItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

}  // namespace game
