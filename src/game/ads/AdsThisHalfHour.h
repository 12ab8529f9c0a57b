#pragma once

#include <cstdint>

/// Counts the rewarded ads watched in the current half hour. Half hours follow each other without gaps from the first
/// one on.
namespace game::AdsThisHalfHour {

void Add();
int Count();
/// Seconds until the next half hour begins.
int64_t SecondsLeft();

}  // namespace game::AdsThisHalfHour
