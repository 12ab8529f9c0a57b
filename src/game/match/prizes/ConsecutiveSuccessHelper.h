#pragma once

#include <vector>

#include "game/match/MatchKinds.h"

/// The streak: levels won in a row, up to three. From a certain level on, it brings boosters for the next level.
namespace game::ConsecutiveSuccessHelper {

constexpr int kMax = 3;

/// What players can keep from one level to the next. This game has only the streak.
enum class ContinueStayType {
  FrenzyCrush,
  ConsecutiveSuccess,
  MoneyBox,
  GoldenSpecial,
  Collect,
  FantasyPass,
  FantasyPassV2,
  MAX
};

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
/// Returns whether the player would lose this by leaving the current level.
bool GetContinueStayEnable(ContinueStayType type);
/// Returns how many kinds that is true for.
int StayNum();
/// Returns the first three of them.
std::vector<ContinueStayType> GetContinueStays();
/// Returns the boosters for the next level, drawn anew at each call. They are free, so the player keeps their own.
std::vector<CandyBoosterType> GetBonusProp();
/// Returns the picture of the box for that many wins.
const char* GetBonusPropBoxSprite(int successCount);

}  // namespace game::ConsecutiveSuccessHelper
