#pragma once

#include <cstdint>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/player/rewards/Flight.h"

/// The lucky wheel. The first spin is free, and each later one costs an ad. The player has ten spins every three hours,
/// and ten new ones each day.
namespace game::LuckyWheelManager {

/// Whether the player has come far enough for the wheel.
bool IsLuckyWheelEntryShow();
/// Whether the player has ever opened the wheel.
bool LuckyWheelIsEnter();
void SetLuckyWheelIsEnter();

/// Whether the next spin is the free one.
bool IsFirstTime();
/// How many spins are left.
int GetTimes();
/// Seconds until there are ten again.
int64_t SecondsToNewSpins();
/// Seconds left of the cooldown after a spin.
int64_t GetCoolCD();
/// Whether to call the player's attention to the wheel: a spin is left, and the cooldown is over.
bool IsReady();
/// Returns what the next spin would cost in gems. No page offers that yet.
int GetCppDiamond();

/// Returns the prizes on the wheel.
std::vector<const DRLuckyWheel*> Prizes();
Reward PrizeOf(const DRLuckyWheel& row);
struct Drawn {
  const DRLuckyWheel& row;
  GrantedReward prize;
};
/// Draws a prize, grants it and counts the spin.
Drawn GetRandomDr();

}  // namespace game::LuckyWheelManager
