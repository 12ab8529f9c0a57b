#pragma once

#include <string>

/// Three goals a day, with coins for players who reach all of them. Switched off at present: no day has a challenge,
/// and nothing is counted.
namespace game::DailyChallenge {

bool IsShowDailyChallenge();

enum class DailyChallengeType { DoMerge, FinishTask, UseDiamond, Max };

int GetDailyChallengeTargetNum(DailyChallengeType goal);
int GetDailyChallengeCurrentNum(DailyChallengeType goal);
bool IsFinishDailyChallenge(DailyChallengeType goal);
/// Returns the number of goals reached.
int GetDailyChallengeFinishNum();
std::string GetChallengeDescription(DailyChallengeType goal);
/// Returns the item whose picture stands for the goal.
std::string GetChallengeItem(DailyChallengeType goal);

int GetCurrentDailyChallengeCoin();
/// Call this when the player has taken the coins.
void SetDailyChallengeFinish();

}  // namespace game::DailyChallenge
