#pragma once

#include "game/match/play/LevelRun.h"

namespace game {

/// Returns what is left to collect, such as "berry:12,crate:3".
std::string TextOf(const std::vector<LevelGoal>& goals);
/// Reports that a level has ended, to analytics and to LevelStrategyManager.
void ReportLevel(const LevelRunModel& run, bool isWon, int coins);

}  // namespace game
