#pragma once

#include <string>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// What comes out of the boxes whose lists depend on what the player has.
namespace game::Boxes {

// Treasure boxes. Their lists name things, and such pool ids as "3_5": any rare thing (2: a common one) of level 5 from
// the families of the player's boxes. Each box settles once what that is

/// Settles it for one that has not yet.
void DefineTreasureBoxPoolByItem(MergeItemStatusModel& box);
/// Also for a box that has settled on less than its list names.
void RepairTreasureBoxPool(MergeItemStatusModel& box);
/// What the page about such boxes shows: what the next one holds that waits for the player; while none waits, what it
/// showed last in this run.
const std::vector<std::string>& DefineAndGetTreasureBoxPool(int type, int level);
/// For one that the player is given: what the page has shown him in this run, else a draw of its own.
std::vector<std::string> ContentsOfNewTreasureBox(const DRMergeItem& box);
/// By its place in the list, in percent with one decimal.
std::vector<double> GetProbabilityByTreasureBox(int type, int level);

// Piece selectors

/// Whatever one could offer now.
std::vector<const DRMergeItem*> GetSelectMergeItemList();
/// Up to three different things. Each refresh that was paid for changes how likely they are.
std::vector<std::string> GetSelectMergeItemId(int refreshTime);
/// What each refresh costs; the last price holds for all later ones.
std::vector<int> GetDiamondRefresh();

}  // namespace game::Boxes
