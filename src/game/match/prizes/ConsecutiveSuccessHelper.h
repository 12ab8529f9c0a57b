#pragma once

#include <vector>

#include "game/match/MatchKinds.h"

/// Levels that were won one after the other, up to three. From some level on they bring boosters to the next one.
namespace game::ConsecutiveSuccessHelper {

constexpr int kMost = 3;

int ConsecutiveSuccessCount();
void SetConsecutiveSuccessCount(int count);
/// Also takes away.
void AddSuccessCount(int value);
void ClearSuccessCount();

/// How often the player was told what it brings.
int ConsecutiveSuccessDialogShowCount();
void SetConsecutiveSuccessDialogShowCount(int count);

/// From this level on.
int StartBonusLevel();
bool ConsecutiveSuccessBonusEnable(int level);
/// What the next level begins with, drawn anew at each call. They are a present: the player's own stay.
std::vector<CandyBoosterType> GetBonusProp();
/// The picture of the box for so many.
const char* GetBonusPropBoxSprite(int successCount);

}  // namespace game::ConsecutiveSuccessHelper
