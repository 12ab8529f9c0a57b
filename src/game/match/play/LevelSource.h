#pragma once

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// That level as it begins: from an installed pack, or from the game's own table, whose later levels come again when
/// all were played. A mistake in a pack is logged, and the game's own level is played.
LevelRecord LayOutLevel(int level);

}  // namespace game
