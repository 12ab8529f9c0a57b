/*
 * Moves the daily boxes from Locked through Ready to Taken. The states live in the model of the
 * pass and are saved with it, while the rows come from its edition and share their index.
 * OnRegister has to run first, since it loads the rows and makes the saved states match them in
 * number.
 */
#include "engine/base/values/Contains.h"
#include "game/analytics/events/PassEvents.h"
#include "game/passes/season/SeasonPass.h"
#include "game/player/profile/UserProxy.h"

namespace game {

// A save from another version may have a different number of boxes. Only the last one keeps its state.
void SeasonBoxes::OnRegister() {
  rows_ = pass_.Edition().boxes();
  std::vector<DailyBoxState>& boxes = pass_.Model().DailyRewardState;
  if (boxes.empty() || boxes.size() == rows_.size()) return;
  const DailyBoxState last = boxes.back();
  // With three rows, a saved Taken, Ready becomes Taken, Taken, Ready. Filling up with Taken keeps
  // the added boxes from paying out.
  boxes.assign(rows_.size(), DailyBoxState::Taken);
  if (!boxes.empty()) boxes.back() = last;
  Check();
  pass_.Save();
}

void SeasonBoxes::Renew() {
  pass_.Model().DailyRewardState.assign(rows_.size(), DailyBoxState::Locked);
}

void SeasonBoxes::Check() {
  std::vector<DailyBoxState>& boxes = pass_.Model().DailyRewardState;
  for (size_t i = 0; i < boxes.size(); ++i) {
    // Only locked boxes change, so one that was taken is not opened again by further tasks.
    if (boxes[i] == DailyBoxState::Locked && pass_.Tasks().GetFinishedTask() >= rows_[i]->Num)
      boxes[i] = DailyBoxState::Ready;
  }
}

const std::vector<DailyBoxState>& SeasonBoxes::States() const {
  return pass_.Model().DailyRewardState;
}

float SeasonBoxes::Part() const {
  // Without boxes the divisor is 1, which avoids a division by zero. With 6 tasks finished and 8
  // needed for the last box the result is 0.75; it passes 1 when more are finished.
  const int all = States().empty() ? 1 : TasksNeededFor(States().size() - 1);
  return static_cast<float>(pass_.Tasks().GetFinishedTask()) / static_cast<float>(all);
}

bool SeasonBoxes::CheckDailyReward() const {
  return engine::Contains(States(), DailyBoxState::Ready);
}

int SeasonBoxes::BoxSet(size_t box) const {
  constexpr int kSets = 3;
  const int level = User().MergeLevel();
  // Set 1 also serves levels that fit no range. If ranges overlap, the later set wins.
  int set = 1;
  for (int i = 1; i <= kSets; ++i) {
    const std::vector<int>& levels = rows_[box]->GetLevel_(i);
    if (!levels.empty() && levels.front() <= level && level <= levels.back()) set = i;
  }
  return set;
}

RewardList SeasonBoxes::BoxRewards(size_t box) const {
  const DRGamepassLevelReward& row = *rows_.at(box);
  const int set = BoxSet(box);
  return ParseRewards(row.GetReward_(set), row.GetRewardNum_(set), pass_.Edition().reasons());
}

GrantedRewards SeasonBoxes::GetDailyReward(size_t box) {
  std::vector<DailyBoxState>& boxes = pass_.Model().DailyRewardState;
  if (box >= boxes.size() || boxes[box] != DailyBoxState::Ready) return {};
  // The box is marked and saved before the grant, so a second call returns nothing.
  boxes[box] = DailyBoxState::Taken;
  pass_.Save();
  TLog::GamepassExpProcessReward(BoxSet(box), static_cast<int>(box) + 1);
  return GrantAll(BoxRewards(box));
}

}  // namespace game
