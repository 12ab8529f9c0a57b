#pragma once

#include <optional>
#include <string_view>

#include "game/match/MatchKinds.h"
#include "game/match/levels/LevelStrategyData.h"

/// Fits the levels to the player, with what the server says of both. Its second version has a power that falls with each
/// win and rises after several losses: up to some power a level is hard. Its third one tells how the next level is to
/// be for each way in which this one may end.
///
/// Levels are those of the cycle: LevelConfigManager::GetMapLevel.
namespace game::LevelStrategyManager {

bool IsDynamicStrategyEnable();
bool IsDynamicStrategyV2Enable();
bool IsDynamicStrategyV3Enable();
/// From now on; also none.
void UpdateDynamicStrategy(std::optional<LevelDynamicStrategyData> data);

// The level

bool ShowNext(int mappingLevel);
/// Below 1: it is not a hard one. From 2 on it is very hard.
int GetPosition(int mappingLevel);
/// -1 where no power makes it hard.
int GetLevelHardNum(int mappingLevel);
LevelMode GetLevelMode(int mappingLevel, bool useTestLevelMode);

struct Steps {
  int count = 0;
  int strategyStepsOffset = 0;  ///< so many more than the level has by itself
};
/// A level keeps the number of moves with which it was shown first.
Steps GetRealSteps(int originSteps, int mapLevel, int level);
int GetStrategyStepsOffset(int mapLevel);

// How freely one match leads to the next

bool UseInhibitionCombo();
bool UsePromoteCombo();
int InhibitionComboMoves();
int InhibitionComboPercent();
float PromoteHighRate();
int PromoteType();

// The player's power

int UserPower();
/// Only the testers' desk sets it.
void SetUserPower(int power);
void AddUserPower(int add);
void UpdateUserPowerOnLevelSuccess();
void UpdateUserPowerOnLevelFail(int mappingLevel, int failTimes);
void UpdateUserPowerOnUseItem();
void UpdateUserPowerOnAddStep();

// After a level

/// Asks the server for what may come after the next one.
void LevelStrategyAction();
/// Chooses how the next level is to be.
void CalculateResult(int status, bool purchaseBooster, bool useBooster, int leftMoves);

}  // namespace game::LevelStrategyManager
