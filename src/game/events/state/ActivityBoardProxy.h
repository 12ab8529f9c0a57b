#pragma once

#include "game/events/state/BoardEvent.h"

namespace game {

struct ActivityTables;

/// Snow Day and First Spring Day. Each item made for the first time reaches a new level, and its prize is paid at once.
/// Only the last prize waits until the player claims it. The first level is that of the item with which they begin.
class ActivityBoardProxy : public BoardEvent {
 public:
  ActivityBoardProxy(const BoardEventKind& kind, const ActivityTables& tables) : BoardEvent(kind), tables_(tables) {}

  struct LevelUp {
    int level = 0;
    bool isLast = false;
    RewardList rewards;  ///< the caller must grant these in the same step
  };
  /// Called when a merge on the event's board has made an item. Returns nullopt if this reaches no new level.
  std::optional<LevelUp> CheckUnlockNewMergeItem(const std::string& configId);

  /// Returns the config id of the item that must be made to reach `level`.
  const std::string& ItemOf(int level) const;

  int MaxLevel() const override;
  float GetFeedExpProgress() const override;

 private:
  bool IsPaid(int level) const override { return level == 1 || (level <= CurLevel() && level < MaxLevel()); }
  RewardHelper::Counts PrizeOf(int level) const override;
  std::optional<Produce> GetCurLevelProduceConfig() const override;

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
