#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/merge/board/PayReasons.h"
#include "game/merge/board/Results.h"
#include "game/merge/board/rules/boxes/BoxDraw.h"

namespace game {

/// A merge board and what the player's gestures do on it. The main board and the boards of events derive from it. It
/// works on records alone, so it needs no screen. Cells never move: a cell's index is x + y * Width().
///
/// A cell is free if it is neither locked nor occupied. An item under a lock is not on the board yet.
class Board {
 public:
  using Cell = MergeItemModel;

  Board(int width, int height) : width_(width), height_(height) {}
  virtual ~Board() = default;
  Board(const Board&) = delete;

  int Width() const { return width_; }
  int Height() const { return height_; }
  virtual std::vector<Cell>& Cells() = 0;
  /// Saves the board. Call it after changing cells directly; the functions below save on their own.
  virtual void Save() = 0;
  /// Returns the config ids that orders have ever asked for. Boxes hold some items back until then.
  virtual const Boxes::ConfigIds& ShownInOrders() const;
  virtual PayReasons GetPayReasons() const { return {}; }
  /// Returns whether guests order items from this board. If so, merge hints only suggest what helps them.
  virtual bool ServesGuests() const { return false; }
  /// Feeds the item to the character beside the board. Returns false if there is none, or their event is over.
  virtual bool Feed(const Cell& /*food*/) { return false; }

  // Cells. Look-ups return nullptr if nothing matches

  Cell* FindMergeSlot(int x, int y);
  /// Finds the cell that holds exactly this item.
  Cell* FindMergeSlot(const ItemRecord& item);
  bool IsHadEmptySlot();
  /// Returns a random free cell.
  Cell* FindEmptySlot();
  /// Returns all free cells in random order.
  std::vector<Cell*> FindEmptySlots();
  /// Returns the nearest free cell, or a random one of those that are equally near.
  Cell* FindNearByEmptySlot(const Cell& cell);
  /// Returns the free cells among the eight neighbours, clockwise from the top left.
  std::vector<Cell*> FindAroundByEmptySlot(const Cell& cell);
  /// Returns the first free cell from the top, for items that drop in from above.
  Cell* FindTopEmptySlot();

  // Items. Those under a lock don't count, and grey ones are not movable. Items in bubbles are movable, but the lists
  // only have them with `ignoreBubble`. For single items, level 0 stands for any level

  Cell* FindMergeItemByType(int type, int level);
  Cell* FindMovableItemByType(int type, int level);
  std::vector<Cell*> FindMovableItemsByType(int type);
  std::vector<Cell*> FindMovableItemsByType(int type, int level, bool ignoreBubble = false);
  std::vector<Cell*> FindMovableItemsByConfigId(std::string_view configId, bool ignoreBubble = false);
  /// Returns whether the player can use another item like this one.
  bool HasDuplicatedItem(const Cell& cell);
  /// Finds a movable item that is cooling down.
  Cell* FindMergeItemInCD(int type, int level);
  /// Finds the usable item of this type with the highest level.
  Cell* FindMergeItemMaxLevel(int type);
  /// Finds the grey item with the highest level.
  Cell* FindMergeItemMaxLevelUnlock();
  /// Returns the config ids of levels 3 to 5 of the chains that come out of the boxes on the board.
  std::vector<std::string> GetItemsForTinyOrder();

  // Gestures

  DropResult Drop(Cell& from, Cell& to);
  /// Handles a tap on an item that is selected already.
  TapResult Tap(Cell& cell);
  /// Lets a box that empties itself give one item. Call it again until it makes nothing more.
  TapResult Pull(Cell& box);

  // Coming and going

  /// Puts the item into the given cell, or into any free one. Returns its cell, or nullptr if there is no room.
  Cell* Place(const ItemRecord& item, Cell* where = nullptr);
  /// Takes the item off the board and returns it.
  ItemRecord Remove(Cell& cell);
  /// Makes a grey item movable and unlocks the cells beside it. Returns the unlocked cells.
  std::vector<Cell*> UnlockGreyItem(Cell& cell);
  /// Unlocks the cells whose merge level the player has reached. Returns them.
  std::vector<Cell*> UnlockSlotsAfterLevelUp();
  /// Unlocks the cells above, below, left and right, except those that need a higher merge level. Returns them, but
  /// does not save.
  std::vector<Cell*> RemoveSlotBlock(const Cell& cell);

  /// Saves the board and notifies the listeners.
  void Changed();
  /// Called when a merge has put its result into the cell where `target` lay before. Returns the cell of an extra item
  /// that the merge brought, usually nullptr.
  virtual Cell* OnMerged(Cell&, const MergeItemStatusModel& /*dragged*/, const MergeItemStatusModel& /*target*/) {
    return nullptr;
  }
  /// Called when a box has cost energy. Returns the config ids of the event items that dropped as well; each is in its
  /// event's pile already.
  virtual std::vector<std::string> OnEnergySpent(int) { return {}; }
  /// Called when an item has left the board.
  virtual void OnItemRemoved(const MergeItemStatusModel&) {}

 private:
  std::vector<Cell*> FreeCells();

  int width_, height_;
};

}  // namespace game
