#pragma once

#include <cstdint>

#include "game/data/rows/MatchRows.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// How a thing of a level looks: the name of its picture.
const char* PictureOf(Tile tile);
/// As in the table of levels.
std::string NameOf(Tile tile);

/// A level as it begins: nothing matches by itself, and something can be done. Throws what a row has wrong.
LevelRecord BeginLevel(const DRMatchLevel& row, uint64_t seed);

}  // namespace game
