#pragma once

#include <string>

#include "framework/data/Columns.h"

namespace game {

/// A three-match level.
struct DRMatchLevel {
  FIELDS((int, Id), (int, Moves), (std::string, Tiles),  // that lie on the board: "button bow cup"
         (std::string, Goals),                           // "lantern 14, felt": without a number all that the board has
         (std::string, Board),  // its rows from above: content/tables/tables.md has the letters
         (std::string, Gift))   // what it gives for nothing, once: "needle", "moves"; none for most
  AMOUNTS(Moves)
};

}  // namespace game
