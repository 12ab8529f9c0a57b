#pragma once

#include "game/merge/board/handlers/BoxItemHandler.h"
#include "game/merge/board/handlers/NormalItemHandler.h"

namespace game {

/// Takes a thing that is dropped on it, and gives another one for it when it has finished. bar/Processing.h has what
/// the player does in between.
class ProcessorItemHandler : public BoxItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  std::string GetItemName(const DRMergeItem& row) const override;
  std::string GetDesc(const DRMergeItem& row) const override { return GetItemName(row); }
  TapResult OnItemClicked(Board& board, Board::Cell& processor) const override;
};

/// What comes out of it.
class PackedItemHandler : public NormalItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  /// After what was put in.
  std::string GetItemName(const DRMergeItem& row) const override;
};

}  // namespace game
