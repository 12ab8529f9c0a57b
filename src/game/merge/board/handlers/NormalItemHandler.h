#pragma once

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// Most items: they merge, can be put into processors, and finished tools go into the special storage.
class NormalItemHandler : public MergeItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Coins, energy and diamonds. A tap collects them.
class CurrencyItemHandler : public NormalItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Food for the character beside an event's board. A tap feeds them.
class CatFoodItemHandler : public NormalItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

}  // namespace game
