#pragma once

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// A box gives a thing for energy. After some taps it rests; one with a life bursts after its last thing.
class BoxItemHandler : public MergeItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
  /// Fills the free cells around it.
  TapResult OnAutoPull(Board& board, Board::Cell& box) const override;
  /// The player has the energy that it costs now.
  static bool CanPay(const DRMergeBox& row);

 protected:
  /// Into that cell, or the nearest free one.
  static TapResult BoxCreate(Board& board, Board::Cell& box, Board::Cell* target = nullptr);
};

/// Gives nothing at first: it is opened, and after a rest it is a box like others.
class TreasureBoxHandler : public BoxItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// The same, but it keeps silent while it rests.
class MagicHatHandler : public TreasureBoxHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// The same without a red dot. The one that its guide shows gives something at once.
class SplitItemBoxHandler : public TreasureBoxHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// Kinds of which some levels are boxes and the others plain things.
class ChangeItemHandler : public BoxItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

}  // namespace game
