#include "game/orders/daily/DailyChallenge.h"

#include <algorithm>

#include "game/analytics/events/BoardEvents.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/orders/MergeOrderProxy.h"

namespace game::DailyChallenge {
namespace {

using Goal = DailyChallengeType;

constexpr Goal kGoals[] = {Goal::DoMerge, Goal::FinishTask, Goal::UseDiamond};

constexpr struct Rule {
  int target;
  int OrderDailyChallengeData::*counter;
  const char* description;
  std::string DROrderDailyChallenge::*item;
} kRules[] = {
    {140, &OrderDailyChallengeData::DailyDoMergeNum, "50196", &DROrderDailyChallenge::RewardItemTask1},
    {4, &OrderDailyChallengeData::DailyFinishTaskNum, "50197", &DROrderDailyChallenge::RewardItemTask2},
    {5, &OrderDailyChallengeData::UseDiamonds, "50198", &DROrderDailyChallenge::RewardItemTask3},
};

// Returns nullptr for anything that is not a goal.
const Rule* RuleOf(Goal goal) {
  const auto index = static_cast<size_t>(goal);
  return index < std::size(kRules) ? &kRules[index] : nullptr;
}

}  // namespace

bool IsShowDailyChallenge() {
  return false;
}

int GetDailyChallengeTargetNum(Goal goal) {
  const Rule* rule = RuleOf(goal);
  return rule ? rule->target : 0;
}

int GetDailyChallengeCurrentNum(Goal goal) {
  const Rule* rule = RuleOf(goal);
  return rule ? Orders().Model().OrderDailyChallengeData.*rule->counter : 0;
}

bool IsFinishDailyChallenge(Goal goal) {
  return GetDailyChallengeCurrentNum(goal) >= GetDailyChallengeTargetNum(goal);
}

int GetDailyChallengeFinishNum() {
  return static_cast<int>(std::count_if(std::begin(kGoals), std::end(kGoals), IsFinishDailyChallenge));
}

std::string GetChallengeDescription(Goal goal) {
  const Rule* rule = RuleOf(goal);
  return rule ? LocalText(rule->description) : "Task " + engine::ToText(static_cast<int>(goal) + 1);
}

// Each completed challenge moves on to the next row of the table, up to the last one.
std::string GetChallengeItem(Goal goal) {
  const auto& rows = RequireTable<DROrderDailyChallenge>().All();
  const Rule* rule = RuleOf(goal);
  if (rows.empty() || !rule) return "";
  const auto row = std::min<size_t>(std::max(Orders().Model().DailyChallengeDoneTime, 0), rows.size() - 1);
  return (*rows[row]).*rule->item;
}

int GetCurrentDailyChallengeCoin() {
  constexpr int kMinCoins = 100, kMaxCoins = 500, kCoinsPerLevel = 10;
  return std::clamp(Orders().Model().OrderDailyChallengeData.StartLevel * kCoinsPerLevel, kMinCoins, kMaxCoins);
}

void SetDailyChallengeFinish() {
  Orders().Model().OrderDailyChallengeData.IsFinish = true;
  ++Orders().Model().DailyChallengeDoneTime;
  Orders().Save();
  const auto isMet = [](Goal goal) { return IsFinishDailyChallenge(goal) ? 1 : 0; };
  TLog::DailyChallageResult(1, isMet(Goal::DoMerge), isMet(Goal::FinishTask), isMet(Goal::UseDiamond));
}

}  // namespace game::DailyChallenge
