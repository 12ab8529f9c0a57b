#pragma once

#include <string>
#include <vector>

#include "game/merge/board/handlers/MergeItemHandler.h"

namespace game {

/// A piece selector: the player chooses one of three items for it to become.
class SelectItemHandler : public MergeItemHandler {
 public:
  ItemMarks Marks(const MergeItemStatusModel&) const override { return {}; }
  /// Decides what to offer, unless that was done before.
  TapResult OnItemClicked(Board& board, Board::Cell& cell) const override;
};

/// Draws a new offer. The odds depend on how many refreshes the player has paid for.
void RefreshOffer(Board& board, MergeItemStatusModel& selector);
/// Removes the selector and puts the chosen item into the nearest free cell. The result is like that of a box that
/// gives its last item, or empty if the selector is no longer on the board.
TapResult ChooseItem(Board& board, const ItemRecord& selector, const DRMergeItem& choice);

}  // namespace game
