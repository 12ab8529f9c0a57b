#pragma once

#include <cstdint>

#include "game/data/rows/MatchRows.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// Returns the name of the tile's picture.
const char* PictureOf(Tile tile);
/// Returns the tile's name in the table of levels.
std::string NameOf(Tile tile);

/// Sets up a level with no matches yet and at least one possible move. Throws std::invalid_argument for a faulty row.
LevelRecord CreateLevel(const DRMatchLevel& row, uint64_t seed);

}  // namespace game
