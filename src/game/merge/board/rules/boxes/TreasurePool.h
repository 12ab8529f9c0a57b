#pragma once

#include <string>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// The contents of boxes that depend on what the player owns.
namespace game::Boxes {

// Treasure boxes. Their rows list config ids and pool ids such as "3_5": any rare item (2: a common one) of level 5
// from the families of the player's boxes. Each box settles its contents once

/// Settles the contents of a box that has none yet.
void DefineTreasureBoxPoolByItem(MergeItemStatusModel& box);
/// Like the above, but also renews contents that have fewer items than the row lists.
void RepairTreasureBoxPool(MergeItemStatusModel& box);
/// Returns the contents that the page about treasure boxes shows. They stay the same for the whole run.
const std::vector<std::string>& DefineAndGetTreasureBoxPool(int type, int level);
/// Returns the contents of a box that the player is about to receive: what the page has shown in this run. Empty if it
/// has shown nothing; the box then settles them when it reaches the board.
std::vector<std::string> ContentsOfNewTreasureBox(const DRMergeItem& box);
/// Returns the probability of each item in percent, with one decimal.
std::vector<double> GetProbabilityByTreasureBox(int type, int level);

// Piece selectors

/// Returns everything that a piece selector can offer: what fits now, and what has fitted earlier in this run.
std::vector<const DRMergeItem*>& GetSelectMergeItemList();
/// Draws up to three different items and takes them out of the above. Each refresh that was paid for changes the odds.
std::vector<std::string> GetSelectMergeItemId(int refreshTime);
/// Returns the price of each refresh. The last one applies to all later refreshes.
std::vector<int> GetDiamondRefresh();

}  // namespace game::Boxes
