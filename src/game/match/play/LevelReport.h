#pragma once

#include "game/match/play/LevelRun.h"

namespace game {

/// A level has ended: tells the records, and whoever fits the levels to the player.
void ReportLevel(const LevelRunModel& run, bool isWon, int coins);

}  // namespace game
