#pragma once

#include "game/events/state/BoardEvent.h"

namespace game {

struct ActivityTables;

/// Snow Day and First Spring Day: each thing that is made for the first time is a level, and its prize comes at once.
/// Only the last one waits until the player takes it.
class ActivityBoardProxy : public BoardEvent {
 public:
  ActivityBoardProxy(const BoardEventKind& kind, const ActivityTables& tables) : BoardEvent(kind), tables_(tables) {}

  struct LevelUp {
    int level = 0;
    bool isLast = false;
    RewardList rewards;  ///< the player's now: whoever asked gives them in the same step
  };
  /// A merge on the event's board has made that. None when the level was reached before.
  std::optional<LevelUp> CheckUnlockNewMergeItem(const std::string& configId);

  /// What has to be made for that level.
  const std::string& ThingOf(int level) const;

  int MaxLevel() const override;
  float GetFeedExpProgress() const override;

 private:
  bool PaysAtLevelUp() const override { return true; }
  RewardHelper::Counts PrizeOf(int level) const override;
  std::optional<Produce> GetCurLevelProduceConfig() const override;
  void OnEnded() override;

  const ActivityTables& tables_;
};

class ActivitySkiProxy : public ActivityBoardProxy {
 public:
  static constexpr const char* kName = "ActivitySkiProxy";
  ActivitySkiProxy();
  bool IsForThisPlayer() const override;
};

class ActivitySpringProxy : public ActivityBoardProxy {
 public:
  static constexpr const char* kName = "ActivitySpringProxy";
  ActivitySpringProxy();
  bool IsForThisPlayer() const override;
};

}  // namespace game
