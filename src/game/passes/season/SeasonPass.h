#pragma once

#include <string>

#include "game/passes/season/GamePassModel.h"
#include "game/passes/season/PassEdition.h"
#include "game/passes/season/SeasonBoxes.h"
#include "game/passes/season/SeasonLevels.h"
#include "game/passes/season/SeasonTasks.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// A season of some days. Each day has its tasks, tasks bring stars, stars bring levels, and each level has a reward
/// for everybody and one for those who have bought the gold row. Every function that changes it saves it; what is
/// paid is paid in the step that remembers it.
class SeasonPass : public ModelProxy<GamePassModel> {
 public:
  SeasonPass(const std::string& name, const PassEdition& edition) : ModelProxy(name), edition_(edition) {}
  void OnRegister() override;

  const PassEdition& Edition() const { return edition_; }
  SeasonTasks& Tasks() { return tasks_; }
  SeasonBoxes& Boxes() { return boxes_; }
  SeasonLevels& Levels() { return levels_; }

  enum Stage { NotRunning, Complete, Running };
  /// Complete: it still runs, but everything is taken.
  Stage HasStarted() const;
  /// Seconds until it ends.
  int64_t GetCountDown() const;
  /// The first day is 1; 0 while none runs.
  int GetTodayIndex() const;
  /// On a new day, or `force`, there are new tasks and boxes. What was earned with the old ones is paid before they go.
  void RefreshAllTaskWhenDayChange(bool force);

  // From season to season

  bool CanStartActivity() const;
  /// True when it begins now.
  bool StartActivity();
  /// True when one ran. What was earned is kept until a new one begins.
  bool EndActivity();
  /// True when the last one is not over after all: the clock had been ahead. A next one that runs by then waits.
  bool ResumeActivity();
  /// The last one is over, and no new one has begun.
  bool CheckActivityEnd() const { return Model().lastYear > 0; }
  /// Forgets the last one, so that a new one may begin.
  void ReStartActivity();
  /// Testers: whatever has been.
  void ForgetLast();

  // What the player has seen

  void SetFirstShowInPageSaw();
  void SetRefreshTaskShowInPageSaw();
  /// There are tasks that he has not seen, and something is left to do.
  bool HasNewTasks() const { return Model().isRefreshDayTaskAndNotSeeInPage && !Model().IsFinishAllNormalTask; }
  /// Its end is still to be told.
  bool HasEndMark() const { return Model().activityEndMarkInFirstTime; }
  void SetEndMark();
  /// True for the first who asks: he has told it.
  bool TakeEndMark();

 private:
  /// Of the midnight that began the season.
  int64_t StartStamp() const;
  void PayWhatIsLeftOfTheDay();

  const PassEdition& edition_;
  SeasonTasks tasks_{*this};
  SeasonBoxes boxes_{*this};
  SeasonLevels levels_{*this};
};

}  // namespace game
