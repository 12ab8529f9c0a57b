#pragma once

#include <string>
#include <vector>

namespace game {

/// The board as people see it: from the pictures on the screen, never from the records.
struct BoardView {
  struct Cell {
    std::string name;     ///< of the object to tap
    std::string picture;  ///< of the thing that lies there; empty for none
    bool locked = false;
    bool numbered = false;  ///< the lock waits for a level
    bool grey = false;      ///< the thing waits for one like it
    bool spark = false;     ///< the thing gives others for energy
    bool rests = false;     ///< the thing shows a clock
    bool crown = false;     ///< the thing merges no further
    bool ordered = false;   ///< somebody waits for the thing
    bool straight = true;   ///< the thing lies in the middle of its cell, neither larger nor smaller than it

    bool IsFree() const { return !locked && picture.empty(); }
    /// A finger can take it.
    bool IsThing() const { return !picture.empty() && !grey; }
  };
  std::vector<Cell> cells;  ///< none while no board can be seen
  std::string chosen;       ///< the name of the cell with the frame around it
  int energy = 0, diamonds = 0;

  static BoardView Look();
  int CountFree() const;
  /// A merge there opens something.
  bool IsBesideLock(const Cell& cell) const;
};

}  // namespace game
