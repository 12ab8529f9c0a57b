#pragma once

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// That level as it begins: from an installed pack, or from the game's own table, whose later levels come again when
/// all were played. What a pack has wrong is logged, and the own one played.
LevelRecord LayOutLevel(int level);

}  // namespace game
