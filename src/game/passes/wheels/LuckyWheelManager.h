#pragma once

#include <cstdint>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/player/rewards/RewardDialogItemData.h"

/// The lucky wheel: the first spin is free, each later one costs a film. There are ten every three hours, and ten new
/// ones with each day.
namespace game::LuckyWheelManager {

/// The player has come far enough for it.
bool IsLuckyWheelEntryShow();
/// He has been there.
bool LuckyWheelIsEnter();
void SetLuckyWheelIsEnter();

/// The next spin is the free one.
bool IsFirstTime();
/// How many spins are left.
int GetTimes();
/// Seconds until there are ten again.
int64_t SecondsToNewTimes();
/// Seconds for which the wheel still rests after a spin.
int64_t GetCoolCD();
/// A spin waits for the player.
bool IsReady();

/// What the fields hold, in their order.
std::vector<const DRLuckyWheel*> Prizes();
RewardDialogItemData PrizeOf(const DRLuckyWheel& row);
/// Draws a prize and counts the spin. Whoever calls it gives the prize in the same step.
const DRLuckyWheel& Draw();

}  // namespace game::LuckyWheelManager
