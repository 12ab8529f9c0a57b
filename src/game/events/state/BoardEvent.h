#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/events/calendar/ActivityOwner.h"
#include "game/events/state/BoardEventKind.h"
#include "game/events/state/BoardEventModel.h"
#include "game/events/state/EventMessage.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// A timed event with a board of its own. Playing at the counter earns items for it, which wait in a pile until the
/// player puts them on the board. What the player makes of them raises their level, and each level has a prize.
///
/// When a run of the event ends, the event says goodbye and then offers everything of value that was left. EndedRuns.h
/// explains what runs are and why ended ones are kept.
class BoardEvent : public ModelProxy<BoardEventModel>, public ActivityOwner {
 public:
  static constexpr int MAP_WIDTH = 5, MAP_HEIGHT = 5;

  /// Returns all these events, in the order in which the counter asks them for items.
  static std::vector<BoardEvent*> All();

  explicit BoardEvent(const BoardEventKind& kind);
  const BoardEventKind& Kind() const { return kind_; }
  void OnRegister() override;
  /// Opens the event's first page with this message.
  void OpenStartPage(EventMessage message) const;

  // Progress

  int GetStageState(const char* stage) const { return Model().ActivityStageState.Get(stage); }
  void SetStageState(const char* stage, int value);
  bool IsRunning() const;
  /// Whether the player has seen the welcome page of this run.
  bool IsWelcomed() const { return GetStageState(ActivityStageType::RunningFirst) > 1; }
  bool IsReachedMax() const { return GetStageState(ActivityStageType::RunningAndReachMaxLevel) > 0; }
  /// Whether every prize is claimed.
  bool IsFinished() const;
  bool IsReachedMaxButNotFinished() const { return IsReachedMax() && !IsFinished(); }
  /// Whether playing at the counter still earns items for this event.
  bool CanGetItem() const { return IsRunning() && !IsReachedMax(); }
  /// Whether the event's card is shown beside the guests.
  bool CanShowOrder() const { return CanGetItem(); }
  /// Returns the day of the run, 1 on the first; 0 if the event isn't running.
  int GetTodayIndex() const;

  // Levels and their prizes. The prize of level 1 has index 0

  int CurLevel() const { return Model().curLevel; }
  virtual int MaxLevel() const = 0;
  /// Returns the progress towards the last level, from 0 to 1.
  virtual float GetFeedExpProgress() const = 0;
  RewardList GetFeedLvRewardDatas(int index) const;
  enum PrizeState { Locked, Claimable, Received };
  std::vector<PrizeState> GetFeedLvRewardState() const;
  /// Grants a prize. Returns nullopt if it can't be claimed.
  std::optional<GrantedRewards> TryReceiveFeedLvReward(int index);

  // The pile. Whoever takes an item from it must put it on the board in the same step

  void AddNewItemToStoredList(const CatFoodRewardItemData& item, int count = 1);
  /// Removes and returns the newest item.
  std::optional<CatFoodRewardItemData> AddItemFromStoredListToMergeGame();
  /// Whether the board holds one of the event's boxes, or an item that isn't of the event's own type.
  bool HasRunTimeReward() const;

  /// Returns the highest level among the items on the board and in the pile.
  int GetCurOwnMaxFoodLevel() const;

  /// Called when the player has paid for a tap at the counter. Now and then this adds an item to the pile and returns
  /// its config id.
  std::optional<std::string> Drop();

  /// Parses what an item gives when it is made or eaten: "2-10;3-1", with or without square brackets around it.
  RewardList GetRewardData(std::string_view text) const;

  // At the end

  /// Returns the unclaimed rewards of ended runs, with equal items added up.
  RewardList GetLeftRewards() const;
  /// Opens the dialog with these rewards, if there are any.
  void OfferLeftRewards() const;
  /// Grants them. Afterwards the ended runs can't resume any more, and the player is welcomed to the current one.
  GrantedRewards TakeLeftRewards();

  // For the calendar

  const char* ActivityName() const override { return kind_.activity; }
  sys_seconds GetStartTimeStamp() const override { return Model().StartTimeStamp; }
  int GetRunId() const override { return Model().Id; }
  void Forecast() override;
  void Start(int id) override;
  void End() override;

  /// Saves the event and notifies the listeners of Kind().changed.
  void Changed();

 protected:
  virtual RewardHelper::Counts PrizeOf(int level) const = 0;
  struct Produce {
    float weight = 0;
    int guaranteed = 0;  ///< the item drops after this many taps at the latest
    std::string configId;
  };
  /// Returns what may drop at the current level, or nullopt if the table has no row for it.
  virtual std::optional<Produce> GetCurLevelProduceConfig() const = 0;
  /// Whether the player has the prize of `level` without claiming it.
  virtual bool IsPaid(int level) const = 0;
  virtual void OnStarted() {}
  virtual void OnEnded() {}

 private:
  /// Starts run `id`, or resumes it if it has ended only because the clock was wrong.
  void StartActivity(int id);
  void EndActivity();
  /// Makes `run` the current run. The list of ended runs stays, and so do the cells: a screen may refer to them.
  void SetRun(BoardEventModel run);
  /// Opens the welcome page, unless the player has seen it or can still claim what an earlier run has left.
  void Welcome() const;
  /// Offers these rewards again, unless the player is just being told about the end of that run.
  void RemindOfLeftRewards() const;
  void CloseGoodbye() const;
  void CheckActivityFinished();
  /// Returns the rewards that the player could claim if the current run ended now.
  std::vector<LeftReward> GetLeaveReward() const;
  void AddWorthOf(const MergeItemStatusModel& item, std::vector<LeftReward>& left) const;
  Reward MakeReward(const std::string& id, int count, MergeItemSource source) const;

  const BoardEventKind& kind_;
};

}  // namespace game
