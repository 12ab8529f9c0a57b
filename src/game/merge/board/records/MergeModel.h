#pragma once

#include <vector>

#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// A cell of a board with what lies in it.
struct MergeItemModel {
  FIELDS((int, x), (int, y), (bool, blocked),
         (int, blockedLevel),  // the merge level that opens it; 0 for a lock that any merge beside it opens
         (ItemRecord, itemStatus, NoItem()))

  bool IsEmpty() const { return itemStatus->IsEmpty(); }
  /// Things can be put here.
  bool IsFree() const { return !blocked && IsEmpty(); }
  /// The player can move what lies here, and it floats in no bubble.
  bool CanBeHandedIn() const { return !blocked && !IsEmpty() && itemStatus->itemMoveable && !itemStatus->itemBubble; }
  /// Its number in the records, which count 9 to a row.
  int SlotId() const { return x + 9 * y; }
  /// Takes out what lies here.
  ItemRecord Take() { return std::exchange(itemStatus, NoItem()); }
};

/// The main board and what the player has put aside.
struct MergeModel {
  FIELDS((std::vector<MergeItemModel>, items), (std::vector<ItemRecord>, storedItems),
         (std::vector<ItemRecord>, storedSpecialItems),
         (std::vector<MergeItemModel>, unknownItems))  // with their cells, until a table knows them again
};

/// Makes the cells those of a whole board, row by row, and returns the things that lay outside or on a cell that was
/// there twice.
std::vector<ItemRecord> CompleteCells(std::vector<MergeItemModel>& cells, int width, int height);

}  // namespace game
