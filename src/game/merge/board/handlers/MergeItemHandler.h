#pragma once

#include <string>

#include "game/merge/board/Board.h"

namespace game {

/// What a screen shows on a thing besides its picture.
struct ItemMarks {
  bool maxLevel = false;  ///< the last of its chain
  bool swirl = false;     ///< it is worth collecting now
  bool special = false;   ///< a tap sends it to the special storage
  bool redDot = false;    ///< it waits for the player: a box that was never opened, a processor that was not started
  bool works = false;     ///< a processor is busy
  bool done = false;      ///< and this one has finished
};

/// How one kind of thing answers the player. There is one of each for all things: whatever has to last stands in the
/// thing's record.
class MergeItemHandler {
 public:
  virtual ~MergeItemHandler() = default;
  static const MergeItemHandler& Of(const MergeItemStatusModel& item);

  virtual ItemMarks Marks(const MergeItemStatusModel& item) const;
  virtual std::string GetItemName(const DRMergeItem& row) const;
  virtual std::string GetDesc(const DRMergeItem& row) const;

  /// Dropped there it would do something else than merge.
  virtual bool WorksOn(const MergeItemStatusModel& /*item*/, const MergeItemStatusModel& /*target*/) const {
    return false;
  }
  /// It was dropped onto another: they merge, or change places, or it goes back to where it was.
  virtual DropResult OnItemOverlapped(Board& board, Board::Cell& from, Board::Cell& to) const;
  virtual TapResult OnItemClicked(Board&, Board::Cell&) const { return {}; }
  virtual TapResult OnAutoPull(Board&, Board::Cell&) const { return {}; }
};

}  // namespace game
