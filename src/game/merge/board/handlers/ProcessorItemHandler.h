#pragma once

#include "game/merge/board/handlers/BoxItemHandler.h"
#include "game/merge/board/handlers/NormalItemHandler.h"

namespace game {

/// Takes an item that is dropped on it and later gives another one in return. See bar/Processing.h for what the player
/// can do in between.
class ProcessorItemHandler : public BoxItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  std::string GetItemName(const DRMergeItem& row) const override;
  std::string GetDesc(const DRMergeItem& row) const override { return GetItemName(row); }
  TapResult OnItemClicked(Board& board, Board::Cell& processor) const override;
};

/// What processors give.
class PackedItemHandler : public NormalItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel& item) const override;
  /// Returns a name made from that of the item that was put in, with its level. Empty if no processor makes this.
  std::string GetItemName(const DRMergeItem& row) const override;
  std::string GetDesc(const DRMergeItem& row) const override { return GetItemName(row); }
};

}  // namespace game
