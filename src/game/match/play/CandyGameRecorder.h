#pragma once

#include "game/match/play/LevelRun.h"

namespace game {

/// Returns what is left to collect, such as "berry:12,crate:3".
std::string TextOf(const std::vector<LevelGoal>& goals);

namespace CandyGameRecorder {

/// Reports that a level has ended, to analytics and to LevelStrategyManager.
void LevelRecord(const LevelRunModel& run, bool isWon, int rewardCoinCount);

}  // namespace CandyGameRecorder

}  // namespace game
