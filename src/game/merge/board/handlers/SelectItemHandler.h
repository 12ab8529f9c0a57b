#pragma once

#include <string>
#include <vector>

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// Becomes what the player chooses of three things.
class SelectItemHandler : public MergeItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel&) const override { return {}; }
  /// Settles what it offers.
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Draws other things, by how often that was paid for.
void RefreshOffer(Board& board, MergeItemStatusModel& selector);
/// The thing comes in its place, or as near as there is room. The answer is that of a box that bursts; nothing where
/// the selector lies no longer.
TapResult ChooseItem(Board& board, const ItemRecord& selector, const DRMergeItem& choice);

}  // namespace game
