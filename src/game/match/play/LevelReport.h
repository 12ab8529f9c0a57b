#pragma once

#include "game/match/play/LevelRun.h"

namespace game {

/// Reports that a level has ended, to analytics and to LevelStrategyManager.
void ReportLevel(const LevelRunModel& run, bool isWon, int coins);

}  // namespace game
