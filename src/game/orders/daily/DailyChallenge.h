#pragma once

#include <string>

/// Three goals a day, and coins for whoever meets all of them. It rests: no day has one, and nothing is counted.
namespace game::DailyChallenge {

bool IsShowDailyChallenge();

enum class DailyChallengeType { DoMerge, FinishTask, UseDiamond, Max };

int GetDailyChallengeTargetNum(DailyChallengeType goal);
int GetDailyChallengeCurrentNum(DailyChallengeType goal);
bool IsFinishDailyChallenge(DailyChallengeType goal);
/// How many goals are met.
int GetDailyChallengeFinishNum();
std::string GetChallengeDescription(DailyChallengeType goal);
/// The thing that stands for it.
std::string GetChallengeItem(DailyChallengeType goal);

int GetCurrentDailyChallengeCoin();
/// The coins are taken.
void SetDailyChallengeFinish();

}  // namespace game::DailyChallenge
