#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Ref.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/season/GamePassModel.h"
#include "game/player/rewards/Flight.h"

namespace game {

class SeasonPass;
enum class PassTask;

/// A finished task that was handed in, and what the player got for it.
struct HandedInTask {
  int taskId, experience;
  GrantedRewards rewards;
};

/// The tasks of the day. Each gives stars when it is finished.
class SeasonTasks : public engine::Referable {
 public:
  explicit SeasonTasks(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  /// Replaces the tasks with those of a new day.
  void Renew();
  /// Seconds until there are new tasks.
  int64_t GetTaskCountDown() const;

  const std::vector<GamePassTaskModel>& OfToday() const;
  /// Returns nullptr if the task isn't one of today's.
  GamePassTaskModel* FindTask(int taskId);
  /// Returns nullptr if the task doesn't exist any more.
  const DRGamepassTaskExp* GetConfigByTaskId(int taskId) const;
  std::string GetTaskDescription(const GamePassTaskModel& task) const;
  /// Whether the task can be done again and again, also beyond the end of the day.
  bool CheckIsInfinityTask(const GamePassTaskModel& task) const;
  /// Whether the task opens when all daily ones are finished, and gives more than stars.
  bool CheckIsSeniorTask(const GamePassTaskModel& task) const;
  /// Returns what a task gives in addition to its stars.
  RewardList RewardOf(const GamePassTaskModel& task) const;

  /// Called when the player has done something `changeValue` times. Returns whether that finished a task.
  bool TriggerAddTask(PassTask type, int changeValue, bool force = false);
  /// Returns how many of the ordinary daily tasks are finished.
  int GetFinishedTask() const;
  /// Returns how many finished tasks wait to be handed in.
  int GetLeftFinishedTask() const;
  /// Hands in all finished tasks at once: adds their stars, and grants what else they give. Repeatable tasks start
  /// over. Returns the tasks in the order in which the page shows them.
  std::vector<HandedInTask> CheckToClaimExp();
  /// Whether every task of the day is handed in. A repeatable one never is for good.
  bool GetHadFinishedDaliyTask() const;

  // For testers

  void SetTaskFinishById(int taskId);
  void SetNormalTasksFinish();
  void SetMergeTaskCount(int count);

 private:
  void OnTaskDone(PassTask type, int times) { TriggerAddTask(type, times); }
  bool IsKind(const GamePassTaskModel& task, std::string_view bigType) const;
  void Finish(GamePassTaskModel& task, int doneBefore);
  void FinishTasks(const std::function<bool(const GamePassTaskModel&)>& which);
  /// Updates the task that counts finished ones. Returns whether all daily tasks are finished.
  bool UpdateFinishedCount();
  void OpenHiddenTasks();

  SeasonPass& pass_;
  std::vector<DRGamepassTaskExp> rows_;
};

}  // namespace game
