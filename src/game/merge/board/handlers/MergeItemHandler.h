#pragma once

#include <string>

#include "game/merge/board/Board.h"

namespace game {

/// What a screen shows on an item in addition to its picture.
struct ItemMarks {
  bool maxLevel = false;    ///< the item has the highest level of its type
  bool swirl = false;       ///< the item is worth collecting now
  bool special = false;     ///< a tap sends the item to the special storage
  bool redDot = false;      ///< the item awaits the player: a box never opened, or a processor not started
  bool processing = false;  ///< the processor is busy
  bool finished = false;    ///< the processor has finished
};

/// How one type of item reacts to the player. Handlers are shared by all items of their type, so they hold no state:
/// anything that has to last belongs in the item's record.
class MergeItemHandler {
 public:
  virtual ~MergeItemHandler() = default;
  static const MergeItemHandler& Of(const MergeItemStatusModel& item);

  virtual ItemMarks Marks(const MergeItemStatusModel& item) const;
  virtual std::string GetItemName(const DRMergeItem& row) const;
  virtual std::string GetDesc(const DRMergeItem& row) const;

  /// Handles an item dropped on another one: they merge or change places, or the dragged one returns to its cell.
  virtual DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const;
  virtual TapResult OnItemClicked(Board&, Board::Cell&) const { return {}; }
  virtual TapResult OnAutoPull(Board&, Board::Cell&) const { return {}; }
};

}  // namespace game
