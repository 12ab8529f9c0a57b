#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "game/passes/season/GamePassModel.h"
#include "game/passes/season/PassEdition.h"
#include "game/passes/track/RewardTrack.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

enum class PassTask;

/// A season of some days. Each day has its tasks, tasks bring stars, stars bring levels, and each level has a reward
/// for everybody and one for who has bought the gold row. Every function that changes it saves it; what is paid is
/// paid in the step that remembers it.
class SeasonPass : public ModelProxy<GamePassModel>, public RewardTrack {
 public:
  SeasonPass(const std::string& name, const PassEdition& edition) : ModelProxy(name), edition_(edition) {}
  void OnRegister() override;

  const PassEdition& Edition() const { return edition_; }

  // The season: SeasonPass.cpp

  enum Stage { NotRunning, Complete, Running };
  /// Complete: it still runs, but everything is taken.
  Stage HasStarted() const;
  /// Seconds until it ends.
  int64_t GetCountDown() const;
  /// The first day is 1; 0 while none runs.
  int GetTodayIndex() const;
  bool CanStartActivity() const;
  /// True when it begins now.
  bool StartActivity();
  /// True when one ran. What was earned is kept until a new one begins.
  bool EndActivity();
  /// True when the last one is not over after all: the clock had been ahead.
  bool ResumeActivity();
  /// The last one is over, and no new one has begun.
  bool CheckActivityEnd() const { return Model().lastYear > 0; }
  /// Forgets the last one, so that a new one may begin.
  void ReStartActivity();

  void SetFirstShowInPageSaw();
  void SetRefreshTaskShowInPageSaw();
  /// Its end is still to be told.
  bool HasEndMark() const { return Model().activityEndMarkInFirstTime; }
  void SetEndMark();
  /// True for the first who asks: he has told it.
  bool TakeEndMark();

  // Tasks: SeasonTasks.cpp

  /// On a new day, or `force`, there are new ones. What was earned with the old ones is paid before they go.
  void RefreshAllTaskWhenDayChange(bool force);
  int64_t GetTaskCountDown() const;
  /// The player did something so many times. True when that finished a task.
  bool TriggerAddTask(PassTask type, int changeValue, bool force = false);
  /// None for a task that is no more.
  const DRGamepassTaskExp* GetConfigByTaskId(int taskId) const;
  std::string GetTaskDescription(const GamePassTaskModel& task) const;
  /// None for one that is not of today.
  GamePassTaskModel* FindTask(int taskId);
  /// Their ids: finished, with stars to be collected.
  std::vector<int> WaitingTasks() const;
  int GetLeftFinishedTask() const { return static_cast<int>(WaitingTasks().size()); }
  /// Collects the stars of a finished task. One that can be done again begins anew.
  void HandIn(GamePassTaskModel& task);
  /// What a task gives beside its stars.
  RewardList RewardOf(const GamePassTaskModel& task) const;
  /// Finished ones of every day.
  int GetFinishedTask() const;
  /// All that can be done once are finished and collected.
  bool GetHadFinishedDaliyTask() const;

  // Boxes of the day

  /// So many tasks of one day open it.
  int TasksFor(size_t box) const { return boxes_.at(box)->Num; }
  /// For the player's merge level.
  RewardList BoxRewards(size_t box) const;
  /// Remembers that one that is ready is taken and returns what was in it: give it in the same step.
  RewardList GetDailyReward(size_t box);
  bool CheckDailyReward() const;

  // Stars and levels: SeasonLevels.cpp

  struct Progress {
    int level;               ///< that is reached
    int experience, needed;  ///< into the next one, and for all of it
    bool isTop;
    float Part() const { return isTop ? 1 : static_cast<float>(experience) / static_cast<float>(needed); }
  };
  Progress GetLevelProgress() const;
  /// The first with a reward that is there to be taken or to be reached; 1 where all are taken.
  int NextLevel() const;

  // RewardTrack
  int TopLevel() const override { return levels_.empty() ? 0 : levels_.back()->Level; }
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int) const override { return Model().isVIP; }
  RewardList Rewards(int level, TrackSide side) const override;
  void Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override { return edition_.page; }

  bool CheckHaveRewardCanClaim() const;
  // Of all levels reached, equal rewards as one

  /// What the player may still take.
  RewardList Left() const;
  /// Remembers that all of it is taken and returns it: give it in the same step.
  RewardList TakeLeft();
  /// What only the gold row would bring.
  RewardList BehindGold() const;

  /// The gold row is his.
  void OnPurchased();
  /// Who takes the free reward of that level sees what the gold row has.
  bool CheckToPopBuyVIP(int level) const;

  // For testers

  void SetTaskFinishById(int taskId);
  void SetNormalTasksFinish();
  void SetMergeTaskCount(int count);
  void SetExperience(int stars);
  /// A new season may begin, whatever has been.
  void ForgetLast();

 private:
  /// Of the midnight that began the season.
  int64_t StartStamp() const;
  void OnTaskDone(PassTask type, int times) { TriggerAddTask(type, times); }
  void PayWhatIsLeftOfTheDay();
  void MakeTasks();
  bool IsKind(const GamePassTaskModel& task, std::string_view bigType) const;
  void Finish(GamePassTaskModel& task, int doneBefore);
  void FinishTasks(const std::function<bool(const GamePassTaskModel&)>& which);
  /// True when no task of the day is left.
  bool CountTheDay();
  void OpenHiddenTasks();
  /// A save of another version may have another number of them; only the last one is the same.
  void FitBoxes();
  void CheckBoxes();
  /// Each box has a set of rewards for beginners, one for the middle and one for the high levels.
  int BoxSet(size_t box) const;
  const DRGamepassReward* LevelRow(int level) const;
  RewardList Gather(const std::function<bool(int level, TrackSide side)>& which) const;
  void Remember(int level, TrackSide side);
  void AfterClaim(int level, TrackSide side);

  const PassEdition& edition_;
  std::vector<const DRGamepassReward*> levels_;
  std::vector<DRGamepassTaskExp> tasks_;
  std::vector<const DRGamepassLevelReward*> boxes_;
};

}  // namespace game
