#pragma once

#include <optional>
#include <string_view>

#include "game/match/MatchKinds.h"
#include "game/match/levels/LevelStrategyData.h"

/// Adjusts the levels to the player, as the server's strategy says. In version 2, the player has a power that falls
/// with each win and rises after several losses, and each level is hard up to a certain power. In version 3, the server
/// describes the next level for every way in which the current one may end.
///
/// Levels are numbered as in the cycle; see LevelConfigManager::GetMapLevel().
namespace game::LevelStrategyManager {

bool IsDynamicStrategyEnable();
bool IsDynamicStrategyV2Enable();
bool IsDynamicStrategyV3Enable();
/// Replaces the strategy, or removes it.
void UpdateDynamicStrategy(std::optional<LevelDynamicStrategyData> data);

// The level

bool ShowNext(int mappingLevel);
/// Returns how hard the level is: 1 is hard, 2 and above very hard, and less than 1 not hard at all.
int GetPosition(int mappingLevel);
/// Returns the highest power for which the level is hard, or -1 if it never is.
int GetLevelHardNum(int mappingLevel);
LevelMode GetLevelMode(int mappingLevel, bool useTestLevelMode);

struct Steps {
  int count = 0;
  int strategyStepsOffset = 0;  ///< how many more moves than the level has by itself
};
/// Returns the number of moves. A level keeps the number with which it was shown first.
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
/// Only for the testers' desk.
void SetUserPower(int power);
void AddUserPower(int add);
void UpdateUserPowerOnLevelSuccess();
void UpdateUserPowerOnLevelFail(int mappingLevel, int failTimes);
void UpdateUserPowerOnUseItem();
void UpdateUserPowerOnAddStep();

// After a level

/// Asks the server how the level after the next one may be.
void LevelStrategyAction();
/// Chooses how the next level will be, from what the server has said before.
void CalculateResult(int status, bool purchaseBooster, bool useBooster, int leftMoves);

}  // namespace game::LevelStrategyManager
