#pragma once

#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/passes/season/GamePassModel.h"
#include "game/player/rewards/Flight.h"

namespace game {

class SeasonPass;

/// The daily boxes. Each opens after a certain number of finished tasks.
class SeasonBoxes {
 public:
  explicit SeasonBoxes(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  /// Locks all boxes for a new day.
  void Renew();
  /// Unlocks boxes after tasks were finished.
  void Check();

  const std::vector<DailyBoxState>& States() const;
  int TasksNeededFor(size_t box) const { return rows_.at(box)->Num; }
  /// Returns the progress towards the last box, where 1 means that it is ready.
  float Part() const;
  /// Returns what `box` gives at the player's merge level.
  RewardList BoxRewards(size_t box) const;
  /// Whether a box is ready to be opened.
  bool CheckDailyReward() const;
  /// Opens a box if it is ready, and grants its rewards.
  GrantedRewards GetDailyReward(size_t box);

 private:
  /// Each box has three sets of rewards, for low, medium and high merge levels. Returns the player's.
  int BoxSet(size_t box) const;

  SeasonPass& pass_;
  std::vector<const DRGamepassLevelReward*> rows_;
};

}  // namespace game
