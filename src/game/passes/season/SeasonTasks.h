#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Ref.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/season/GamePassModel.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

class SeasonPass;
enum class PassTask;

/// The tasks of the day. Each brings stars once it is done.
class SeasonTasks : public engine::Referable {
 public:
  explicit SeasonTasks(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  /// Those of a new day.
  void Renew();
  /// Seconds until then.
  int64_t GetTaskCountDown() const;

  const std::vector<GamePassTaskModel>& OfToday() const;
  /// None for one that is not of today.
  GamePassTaskModel* FindTask(int taskId);
  /// None for a task that is no more.
  const DRGamepassTaskExp* GetConfigByTaskId(int taskId) const;
  std::string GetTaskDescription(const GamePassTaskModel& task) const;
  /// What a task gives beside its stars.
  RewardList RewardOf(const GamePassTaskModel& task) const;

  /// The player did something so many times. True when that finished a task.
  bool TriggerAddTask(PassTask type, int changeValue, bool force = false);
  /// Finished ones of every day.
  int GetFinishedTask() const;
  /// Their ids: finished, with stars to be collected.
  std::vector<int> WaitingTasks() const;
  int GetLeftFinishedTask() const { return static_cast<int>(WaitingTasks().size()); }
  /// Collects the stars of a finished task. One that can be done again begins anew.
  void HandIn(GamePassTaskModel& task);
  /// All that can be done once are finished and collected.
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
  /// True when no task of the day is left.
  bool CountTheDay();
  void OpenHiddenTasks();

  SeasonPass& pass_;
  std::vector<DRGamepassTaskExp> rows_;
};

}  // namespace game
