#pragma once

#include <string>

#include "framework/data/Columns.h"

namespace game {

/// A match-three level.
struct DRMatchLevel {
  FIELDS((int, Id), (int, Moves), (std::string, Tiles),  // kinds on the board: "button bow cup"
         (std::string, Goals),  // "lantern 14, felt"; without a number, all that are on the board
         (std::string, Board),  // the rows from top to bottom; content/tables/tables.md explains the letters
         (std::string, Gift))   // a free booster, given once: "needle", "moves"; most levels have none
  AMOUNTS(Moves)
};

}  // namespace game
