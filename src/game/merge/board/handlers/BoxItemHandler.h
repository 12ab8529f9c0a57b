#pragma once

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// Boxes give items for energy. Most cool down after some taps; a box with a limited life disappears after its last
/// item.
class BoxItemHandler : public MergeItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
  /// Fills the free cells around the box, one item per call.
  TapResult OnAutoPull(Board& board, Board::Cell& box) const override;
  /// Returns whether the player has enough energy for a tap on this box now.
  static bool CanPay(const DRMergeBox& row);

 protected:
  /// Puts the new item into the given cell, or into the free one nearest to the box.
  static TapResult BoxCreate(Board& board, Board::Cell& box, Board::Cell* target = nullptr);
};

/// A box that also belongs to other kinds of items. It works like any other.
class SpecialBoxItemHandler : public BoxItemHandler {};

/// Gives nothing at first: a tap opens it, and after a cooldown it works like any other box.
class TreasureBoxHandler : public BoxItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// Like a treasure box, but a tap during the cooldown does nothing.
class MagicHatHandler : public TreasureBoxHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// Like a treasure box, but without a red dot. Until the guide about it is finished, it gives an item at the first tap.
class SplitItemBoxHandler : public TreasureBoxHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  TapResult OnItemClicked(Board& board, Board::Cell& box) const override;
};

/// For item types whose levels are partly boxes and partly plain items.
class ChangeItemHandler : public BoxItemHandler {
 public:
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

}  // namespace game
