#pragma once

#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// Sets up a level from the installed pack, or from the game's own table, whose later levels are repeated when all have
/// been played. If the pack has a mistake, it is logged and the game's own level is played.
LevelRecord LoadLevel(int level);

}  // namespace game
