#include "game/match/play/CandyGameRecorder.h"

#include <utility>

#include "engine/store/Preferences.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/play/rules/LevelStart.h"

namespace game {
namespace {

// Returns whether this is the first level that the player has ever ended.
bool IsFirstRecord() {
  constexpr auto kKey = "IS_FIRST_OPEN_CANDY_GAME";
  const bool isFirst = engine::Preferences::Instance().GetInt(kKey, 1) == 1;
  if (isFirst) engine::Preferences::Instance().SetInt(kKey, 0);
  return isFirst;
}

void ReportRun(const LevelRunModel& run, bool isWon, int coins, int mapLevel, float milliseconds) {
  const LevelRecord& level = *run.level;
  if (level.type == LevelType::Bonus) {
    return TLog::BonusLevelRecord(level.level, IsFirstRecord(), run.steps, coins, milliseconds);
  }
  TLog::LevelRecord({.level = level.level,
                     .first = IsFirstRecord(),
                     .step = run.steps,
                     .realStep = run.realSteps,
                     .leftStep = level.moves,
                     .extraStep5 = run.moreSteps,
                     .target = run.target,
                     .leftTarget = TextOf(level.goals),
                     .status = isWon,
                     .selfBooster = run.boostersUsed,
                     .autoBooster = run.boostersAlong,
                     .strategy = run.realSteps - run.steps,
                     .hardNum = LevelStrategyManager::GetLevelHardNum(mapLevel),
                     .mode = run.mode == LevelMode::Hard ? "difficulty" : "normal",
                     .failTimes = ThreeMatchUtils::GetLevelFailTimes(level.level),
                     .startPower = run.startPower,
                     .duration = milliseconds});
}

}  // namespace

std::string TextOf(const std::vector<LevelGoal>& goals) {
  return Joined(goals, ',', [](const LevelGoal& goal) { return NameOf(goal.what) + ":" + std::to_string(goal.left); });
}

void CandyGameRecorder::LevelRecord(const LevelRunModel& run, bool isWon, int rewardCoinCount) {
  const auto& level = *run.level;
  const int mapLevel = LevelConfigManager::GetMapLevel(level.level);
  ReportRun(run, isWon, rewardCoinCount, mapLevel, static_cast<float>(TimeUtils::TimePassed(run.since)) * 1000);
  if (isWon) {
    LevelStrategyManager::UpdateUserPowerOnLevelSuccess();
  } else {
    LevelStrategyManager::UpdateUserPowerOnLevelFail(mapLevel, ThreeMatchUtils::GetLevelFailTimes(level.level));
  }
  if (!LevelStrategyManager::IsDynamicStrategyV3Enable() || level.type == LevelType::Bonus) return;
  LevelStrategyManager::CalculateResult(isWon, run.hasBoughtBooster, run.boostersUsed > 0, level.moves);
  LevelStrategyManager::LevelStrategyAction();
}

}  // namespace game
