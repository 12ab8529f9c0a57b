#include "game/sisters/WD2MergeSave.h"

#include <algorithm>
#include <iterator>

#include "game/core/utils/TimeUtils.h"

namespace game {

bool LevelUpTask::CheckAndModifyTaskStatus(int mergeLevel, engine::DateTime now) {
  const auto next = std::find_if(Steps.begin(), Steps.end(), [](const Step& step) { return !step.complete; });
  if (next == Steps.end() || mergeLevel < next->reachLevel) return false;
  if (next != Steps.begin() && !TimeUtils::IsNewDay(std::prev(next)->completeTs, now)) return false;
  next->complete = true;
  next->completeTs = now;
  return true;
}

bool LevelUpTask::IsComplete() const {
  return !Steps.empty() && std::all_of(Steps.begin(), Steps.end(), [](const Step& step) { return step.complete; });
}

int LevelUpTask::CurrentStep() const {
  int current = 0;
  for (const Step& step : Steps) {
    if (step.complete) current = std::max(current, step.id);
  }
  return current;
}

int LevelUpTask::TotalReward() const {
  int total = 0;
  for (const Step& step : Steps) total += step.coinReward;
  return total;
}

}  // namespace game
