#pragma once

#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/passes/season/GamePassModel.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

class SeasonPass;

/// The boxes of the day: so many finished tasks open each of them.
class SeasonBoxes {
 public:
  explicit SeasonBoxes(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  /// Those of a new day.
  void Renew();
  /// Tasks were finished.
  void Check();

  const std::vector<DayBox>& States() const;
  int TasksFor(size_t box) const { return rows_.at(box)->Num; }
  /// How much of the tasks for the last one is done.
  float Part() const;
  /// For the player's merge level.
  RewardList BoxRewards(size_t box) const;
  bool CheckDailyReward() const;
  /// Remembers that one that is ready is taken and returns what was in it: give it in the same step.
  RewardList GetDailyReward(size_t box);

 private:
  /// Each box has a set of rewards for beginners, one for the middle and one for the high levels.
  int BoxSet(size_t box) const;

  SeasonPass& pass_;
  std::vector<const DRGamepassLevelReward*> rows_;
};

}  // namespace game
