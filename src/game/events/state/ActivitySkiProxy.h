#pragma once

#include "game/events/state/BoardEvent.h"

namespace game {

/// Snow Day and First Spring Day: each thing that is made for the first time is a level, and its prize comes at once.
/// Only the last one waits until the player takes it.
class ActivityBoardProxy : public BoardEvent {
 public:
  using BoardEvent::BoardEvent;

  struct LevelUp {
    int level = 0;
    bool isLast = false;
    RewardList rewards;  ///< the player's now: whoever asked gives them in the same step. None for the last level
  };
  /// A merge on the event's board has made that. None when it had been made before.
  std::optional<LevelUp> CheckUnlockNewMergeItem(const std::string& configId);

  int MaxLevel() const override;
  float GetFeedExpProgress(bool onlyCurLv) const override;

 private:
  RewardHelper::Counts PrizeOf(int level) const override;
  std::optional<Produce> GetCurLevelProduceConfig() const override;
};

class ActivitySkiProxy : public ActivityBoardProxy {
 public:
  static constexpr const char* kName = "ActivitySkiProxy";
  ActivitySkiProxy();
};

class ActivitySpringProxy : public ActivityBoardProxy {
 public:
  static constexpr const char* kName = "ActivitySpringProxy";
  ActivitySpringProxy();
};

}  // namespace game
