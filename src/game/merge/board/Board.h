#pragma once

#include <string_view>
#include <vector>

#include "game/merge/board/PayReasons.h"
#include "game/merge/board/Results.h"
#include "game/merge/board/rules/boxes/BoxDraw.h"

namespace game {

/// A board and what the player's gestures do on it; the main board and those of events derive from it. Works on records
/// alone, so it needs no screen. Cells never change their places: x + y * Width().
///
/// A cell is free when it is neither locked nor taken. What lies under a lock is not on the board yet.
class Board {
 public:
  using Cell = MergeItemModel;

  Board(int width, int height) : width_(width), height_(height) {}
  virtual ~Board() = default;
  Board(const Board&) = delete;

  int Width() const { return width_; }
  int Height() const { return height_; }
  virtual std::vector<Cell>& Cells() = 0;
  /// After every change; the functions below do it themselves.
  virtual void Save() = 0;
  /// What orders have ever asked for. Some things come out of boxes only then.
  virtual const Boxes::ConfigIds& ShownInOrders() const;
  virtual PayReasons WhyItPays() const { return {}; }
  /// Guests wait for what is made here: nothing else is worth a hint.
  virtual bool ServesGuests() const { return false; }
  /// Somebody beside the board eats what lies there. False where nobody is hungry.
  virtual bool Feed(const Cell& /*food*/) { return false; }

  // Cells. None where there is no such cell

  Cell* FindMergeSlot(int x, int y);
  /// Where that very thing lies.
  Cell* FindMergeSlot(const ItemRecord& item);
  bool IsHadEmptySlot();
  /// Any free one.
  Cell* FindEmptySlot();
  /// All free ones, shuffled.
  std::vector<Cell*> FindEmptySlots();
  /// The nearest free one; of several as near, any.
  Cell* FindNearByEmptySlot(const Cell& cell);
  /// The free ones around it, clockwise from the corner before it.
  std::vector<Cell*> FindAroundByEmptySlot(const Cell& cell);
  /// For what comes from above the board: a free one in the first row that has any.
  Cell* FindTopEmptySlot();

  // Things that the player can use now: neither locked nor grey, nor in a bubble

  std::vector<Cell*> FindMovableItemsByConfigId(std::string_view configId);
  /// `level` 0: of any.
  std::vector<Cell*> FindMovableItemsByType(int type, int level = 0);

  // Gestures

  DropResult Drop(Cell& from, Cell& to);
  /// A tap on a thing that is selected already.
  TapResult Tap(Cell& cell);
  /// Boxes that empty themselves do so step by step, as long as this makes something.
  TapResult Pull(Cell& box);

  // Coming and going

  /// Puts it there, or into any free cell. Returns where it lies; none when the board is full.
  Cell* Place(const ItemRecord& item, Cell* where = nullptr);
  /// Takes it off the board; whoever needs it holds it.
  ItemRecord Remove(Cell& cell);
  /// Makes a grey thing movable and opens the locks beside it; returns the opened cells.
  std::vector<Cell*> UnlockGreyItem(Cell& cell);
  /// Opens the cells whose level the player has reached.
  std::vector<Cell*> UnlockSlotsAfterLevelUp();
  /// Opens the locked cells above, below and on both sides, but for those that wait for a level.
  std::vector<Cell*> RemoveSlotBlock(const Cell& cell);

  /// Saves and tells everybody.
  void Changed();
  /// A merge has put its result there, onto that thing. Returns where it brought something besides; mostly none.
  virtual Cell* OnMerged(Cell&, const MergeItemStatusModel& /*target*/) { return nullptr; }
  /// A box has taken so much. Returns the things of events that fell beside it, which wait elsewhere already.
  virtual std::vector<std::string> OnEnergySpent(int) { return {}; }
  /// Something has left the board.
  virtual void OnLeft(const MergeItemStatusModel&) {}

 private:
  std::vector<Cell*> FreeCells();
  template <class Test>
  std::vector<Cell*> FindMovableItems(Test&& test);

  int width_, height_;
};

}  // namespace game
