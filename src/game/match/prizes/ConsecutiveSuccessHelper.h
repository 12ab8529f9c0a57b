#pragma once

#include <vector>

#include "game/match/MatchKinds.h"

/// The streak: levels won in a row, up to three. From a certain level on, it brings boosters for the next level.
namespace game::ConsecutiveSuccessHelper {

constexpr int kMax = 3;

int ConsecutiveSuccessCount();
void SetConsecutiveSuccessCount(int count);
/// `value` may be negative.
void AddSuccessCount(int value);
void ClearSuccessCount();

/// Returns how often the streak was explained to the player.
int ConsecutiveSuccessDialogShowCount();
void SetConsecutiveSuccessDialogShowCount(int count);

/// Returns the first level for which the streak brings boosters.
int StartBonusLevel();
bool ConsecutiveSuccessBonusEnable(int level);
/// Returns the boosters for the next level, drawn anew at each call. They are free, so the player keeps their own.
std::vector<CandyBoosterType> GetBonusProp();
/// Returns the picture of the box for that many wins.
const char* GetBonusPropBoxSprite(int successCount);

}  // namespace game::ConsecutiveSuccessHelper
