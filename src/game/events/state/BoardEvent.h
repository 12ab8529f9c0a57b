#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/events/calendar/ActivityOwner.h"
#include "game/events/state/BoardEventKind.h"
#include "game/events/state/BoardEventModel.h"
#include "game/events/state/EventMessage.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// A timed event with a board of its own. Playing at the counter brings things for it, which wait in a pile; what the
/// player makes of them raises his level, and each level has a prize. When it ends, nothing that he has there is lost.
class BoardEvent : public ModelProxy<BoardEventModel>, public ActivityOwner {
 public:
  static constexpr int MAP_WIDTH = 5, MAP_HEIGHT = 5;

  /// Those that there are, in the order in which the counter asks them for things.
  static std::vector<BoardEvent*> All();

  explicit BoardEvent(const BoardEventKind& kind);
  const BoardEventKind& Kind() const { return kind_; }
  void OnRegister() override;
  /// Of the guide that shows its board once: see GuideFlags.
  std::string LessonKey() const { return std::string(kind_.activity) + "Guide"; }
  /// On its first page.
  void Tell(EventMessage message) const;

  // How far it is

  int GetStageState(const char* stage) const { return Model().ActivityStageState.Get(stage); }
  void SetStageState(const char* stage, int value);
  bool IsRunning() const;
  /// The player has seen what this run is about.
  bool IsWelcomed() const { return GetStageState(ActivityStageType::RunningFirst) > 1; }
  bool IsReachedMax() const { return GetStageState(ActivityStageType::RunningAndReachMaxLevel) > 0; }
  /// The last prize is taken as well.
  bool IsFinished() const;
  bool IsReachedMaxButNotFinished() const { return IsReachedMax() && !IsFinished(); }
  /// Its things still come.
  bool CanGetItem() const { return IsRunning() && !IsReachedMax(); }
  /// Its card stands beside the guests, until the last prize is taken.
  bool HasCard() const { return CanGetItem() || IsReachedMaxButNotFinished(); }
  /// 1 on the first day; 0 while it does not run.
  int GetTodayIndex() const;

  // Levels and their prizes, which count from 0: that of level 1 is the first

  int CurLevel() const { return Model().curLevel; }
  virtual int MaxLevel() const = 0;
  /// From 0 to 1 on the way to the last one.
  virtual float GetFeedExpProgress() const = 0;
  RewardList GetFeedLvRewardDatas(int index) const;
  enum PrizeState { Locked, Claimable, Received };
  std::vector<PrizeState> GetFeedLvRewardState() const;
  /// True when it is the player's now: whoever asks gives him GetFeedLvRewardDatas in the same step.
  bool TryReceiveFeedLvReward(int index);

  // The pile. Whoever takes from it puts the thing on the board in the same step

  void AddNewItemToStoredList(const CatFoodRewardItemData& item, int count = 1);
  /// The newest one.
  std::optional<CatFoodRewardItemData> AddItemFromStoredListToMergeGame();
  /// Something on the board is not of the event's own kind, or is one of its boxes.
  bool HasRunTimeReward() const;

  /// The player has paid for a tap at the counter: mostly nothing; now and then a thing for this event, which lies in
  /// its pile already. Returns its config id.
  std::optional<std::string> Drop();

  /// What a thing gives when it is made or eaten, as its row has it: "2-10;3-1".
  RewardList GetRewardData(std::string_view text) const;

  // At the end

  /// What was left of the last run and waits until the player gets it: things of a kind together.
  RewardList GetLeftRewards() const;
  /// Shows it, if there is any: so the event says goodbye.
  void OfferLeftRewards() const;
  /// True when it is the player's now: whoever asks gives it in the same step.
  bool TakeLeftRewards();

  // For the calendar

  const char* ActivityName() const override { return kind_.activity; }
  int64_t GetStartTimeStamp() const override { return Model().StartTimeStamp; }
  int GetRunId() const override { return Model().Id; }
  void Forecast() override;
  void Start(int id) override;
  void End() override;

  /// Saves and tells everybody.
  void Changed();

 protected:
  virtual RewardHelper::Counts PrizeOf(int level) const = 0;
  struct Produce {
    float weight = 0;
    int guaranteed = 0;  ///< the drop comes with that tap at the latest
    std::string configId;
  };
  /// What may drop at the present level; none when the table has nothing for it.
  virtual std::optional<Produce> GetCurLevelProduceConfig() const = 0;
  /// Levels but the last pay by themselves; else each prize waits until the player takes it.
  virtual bool PaysAtLevelUp() const = 0;
  virtual void OnStarted() {}
  virtual void OnEnded() {}

 private:
  void StartActivity(int id);
  /// True when the last run is not over after all, and goes on: the clock had been wrong.
  bool ResumeActivity(int id);
  void EndActivity();
  /// Gives nothing: the clock closes it, not the player.
  void CloseGoodbye() const;
  /// Leaves nothing of the run but what he still has to get. The cells stay: a screen may hold on to them.
  void Clear(std::vector<LeftReward> left);
  void CheckActivityFinished();
  std::vector<LeftReward> GetLeaveReward();
  void AddWorthOf(MergeItemStatusModel& item, std::vector<LeftReward>& left) const;
  RewardDialogItemData MakeReward(const std::string& id, int count, MergeItemSource source) const;

  const BoardEventKind& kind_;
};

}  // namespace game
