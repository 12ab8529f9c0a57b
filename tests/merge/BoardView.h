#pragma once

#include <string>
#include <vector>

namespace game {

/// The board as a person sees it. It is read from the pictures on the screen, never from the game's data.
struct BoardView {
  struct Cell {
    std::string name;     ///< name of the object to tap
    std::string picture;  ///< picture of the item, or "" if the cell is empty
    bool locked = false;
    bool numbered = false;   ///< the lock opens at a certain level
    bool grey = false;       ///< the item can't be moved until an equal one is merged with it
    bool spark = false;      ///< the item gives others in exchange for energy
    bool coolsDown = false;  ///< the item shows a clock because it is cooling down
    bool crown = false;      ///< the item has reached its highest level
    bool ordered = false;    ///< a guest is waiting for the item
    bool straight = true;    ///< the item has its normal size and is centred in its cell

    bool IsFree() const { return !locked && picture.empty(); }
    /// Whether the player can move the item.
    bool IsItem() const { return !picture.empty() && !grey; }
  };
  std::vector<Cell> cells;  ///< empty if no board is visible
  std::string chosen;       ///< name of the cell with the selection frame
  int energy = 0, diamonds = 0;

  static BoardView Look();
  int CountFree() const;
  /// Whether a merge in this cell would open a lock.
  bool IsBesideLock(const Cell& cell) const;
};

}  // namespace game
