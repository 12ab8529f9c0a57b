#pragma once

#include <string>

#include "game/passes/season/GamePassModel.h"
#include "game/passes/season/PassEdition.h"
#include "game/passes/season/SeasonBoxes.h"
#include "game/passes/season/SeasonLevels.h"
#include "game/passes/season/SeasonTasks.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// A pass that lasts for a season of some days. Each day has its tasks, which give stars; stars raise the level, and
/// each level has a reward for everybody and one for players who have bought the gold row.
///
/// Every function that changes the pass saves it. Rewards are granted in the step that records them.
class SeasonPass : public ModelProxy<GamePassModel> {
 public:
  SeasonPass(const std::string& name, const PassEdition& edition) : ModelProxy(name), edition_(edition) {}
  void OnRegister() override;

  const PassEdition& Edition() const { return edition_; }
  SeasonTasks& Tasks() { return tasks_; }
  SeasonBoxes& Boxes() { return boxes_; }
  SeasonLevels& Levels() { return levels_; }

  enum Stage { NotRunning, Complete, Running };
  /// Complete means that the season is still running, but every reward is claimed.
  Stage HasStarted() const;
  /// Seconds until the season ends.
  int64_t GetCountDown() const;
  /// Returns the day of the season, 1 on the first; 0 if none is running.
  int GetTodayIndex() const;
  /// Whether the tasks are of an earlier day.
  bool HasNewDay() const;
  /// Renews the tasks and boxes on a new day, or always with `force`. What was not collected is lost. Tasks that came
  /// while the clock was ahead stay until the next midnight.
  void RefreshAllTaskWhenDayChange(bool force);

  // From season to season

  bool CanStartActivity() const;
  /// Starts a season if that is possible now. Returns whether it did.
  bool StartActivity();
  /// Ends the season. Unclaimed rewards are kept until a new one begins. Returns false if none was running.
  bool EndActivity();
  /// Resumes the last season if it ended only because the clock was ahead. A season that has begun since then has to
  /// wait. Returns whether it did.
  bool ResumeActivity();
  /// Whether the last season is over and no new one has begun.
  bool CheckActivityEnd() const { return Model().lastYear > 0; }
  /// Whether a new season may follow the last one.
  bool CanReStartActivity() const { return edition_.repeats || Model().StartCount == 0; }
  /// Clears the last season, so that a new one can begin.
  void ReStartActivity();
  /// Lets a new season begin, whatever came before. For testers.
  void ForgetLast();

  // What the player has seen

  void SetFirstShowInPageSaw();
  void SetRefreshTaskShowInPageSaw();
  /// Whether there are tasks that the player has not seen.
  bool HasNewTasks() const { return Model().isRefreshDayTaskAndNotSeeInPage; }
  /// Whether the player has yet to be told that the season is over.
  bool HasEndMark() const { return Model().activityEndMarkInFirstTime; }
  void SetEndMark();
  /// Clears the mark and returns whether it was set, so that only one caller tells the player.
  bool TakeEndMark();

 private:
  /// Returns the midnight that began the season.
  local_seconds StartStamp() const;

  const PassEdition& edition_;
  SeasonTasks tasks_{*this};
  SeasonBoxes boxes_{*this};
  SeasonLevels levels_{*this};
};

}  // namespace game
