#pragma once

#include <vector>

#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// A cell of a board and the item in it.
struct MergeItemModel {
  FIELDS((int, x), (int, y), (bool, blocked),
         (int, blockedLevel),  // the merge level that unlocks it; 0 if any merge beside it does
         (ItemRecord, itemStatus, NoItem()))

  bool IsEmpty() const { return itemStatus->IsEmpty(); }
  /// Whether an item can be put here.
  bool IsFree() const { return !blocked && IsEmpty(); }
  /// Whether the player can move the item here, and it is in no bubble.
  bool HasUsableItem() const { return !blocked && !IsEmpty() && itemStatus->itemMoveable && !itemStatus->itemBubble; }
  /// The cell's number in analytics, which counts 9 cells to a row.
  int SlotId() const { return x + 9 * y; }
  /// Takes the item out of the cell.
  ItemRecord Take() { return std::exchange(itemStatus, NoItem()); }
};

/// The saved main board and the player's storages.
struct MergeModel {
  FIELDS((std::vector<MergeItemModel>, items), (std::vector<ItemRecord>, storedItems),
         (std::vector<ItemRecord>, storedSpecialItems),
         (std::vector<MergeItemModel>, unknownItems))  // kept until a table knows them again
};

/// Sorts the cells row by row and adds missing ones. Returns the items that lay outside the board or in a duplicate
/// cell.
std::vector<ItemRecord> CompleteCells(std::vector<MergeItemModel>& cells, int width, int height);

}  // namespace game
