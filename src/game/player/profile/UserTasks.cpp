/*
 * Keeps finished tasks, their counters and the merge level in the shared UserModel. A finished
 * task adds experience, which can raise the level; the new level then joins a queue that
 * LevelWithReward reads at the front and AnswerLevelReward shortens. The level last shown is kept
 * outside the saved record, which lets IsUpgradeLevel report a rise once.
 */
#include "game/player/profile/UserTasks.h"

#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/Sums.h"

namespace game {

void UserTasks::AddFinishTask(int taskId) {
  UserModel& model = Model();
  AddOnce(model.FinishTaskIDs, taskId);
  model.LastFinishTaskID = taskId;
  model.TaskCostStoryItemCount = 0;
  // A task without a row still counts as finished but brings no experience.
  if (const DRTaskList* task = FindRow<DRTaskList>(taskId)) model.MergeExp = Sum(model.MergeExp, task->Exp);
  if (taskId == DRCommonConfigHelper::ExpTask()) model.IsFinishExpTask = true;
  // Must come after the experience is added and before the reports and Save(), because RaiseLevel
  // changes the model without saving it.
  RaiseLevel();
  TLog::ThinkingUserLevel(model.MergeLevel);
  TLog::ThinkingUserTaskOrder(model.FinishTaskIDs.size());
  Save();
}

void UserTasks::SetTaskListGroupID(int index) {
  SetAndSave(Model().TaskListGroupID, index);
}

void UserTasks::ResetChapterData() {
  UserModel& model = Model();
  // Experience, merge level and LastFinishTaskID survive the reset.
  model.FinishTaskIDs.clear();
  model.TaskListGroupID = 0;
  model.CurrentCharacter.cacheSpecialSpineSkinList.clear();
  model.CurrentCharacter.cacheSpecialClickSpineSkinList.clear();
  Save();
}

void UserTasks::SetTaskEnergy(const std::string& taskId, int value) {
  if (!Model().TaskFirstShowEnergy.Has(taskId)) SetAndSave(Model().TaskFirstShowEnergy[taskId], value);
}

void UserTasks::AddTaskCostStoryItem(int count) {
  SetAndSave(Model().TaskCostStoryItemCount, Sum(Model().TaskCostStoryItemCount, count));
}

void UserTasks::InitTaskCostStoryItem() {
  SetAndSave(Model().TaskCostStoryItemCount, 0);
}

void UserTasks::AddIAPLockID(int taskId) {
  if (AddOnce(Model().IAPLockTaskItemIDList, taskId)) Save();
}

void UserTasks::RemoveIAPLockID(int taskId) {
  std::erase(Model().IAPLockTaskItemIDList, taskId);
  Save();
}

// ---- merge level

float UserTasks::GetExpProcess() const {
  const DRMergeLevel* row = FindRow<DRMergeLevel>(MergeLevel());
  // Guards the division. The clamp matters at the last level, where experience keeps growing past
  // the row's Exp.
  if (!row || row->Exp <= 0) return 0;
  return std::clamp(static_cast<float>(Model().MergeExp) / static_cast<float>(row->Exp), 0.0f, 1.0f);
}

float UserTasks::GetMainUIExpProcess() const {
  constexpr float kEmpty = 0.33f, kLength = 0.6f;
  // The bar runs from 0.33 to 0.93; half the experience gives 0.33 + 0.6 * 0.5 = 0.63.
  return kEmpty + kLength * GetExpProcess();
}

void UserTasks::SetMergeLevel(int level) {
  Model().MergeExp = 0;
  // One below the new level, so that the next IsUpgradeLevel() returns true even if the level was
  // lowered. It is set before the event, whose listeners may ask.
  lastMergeLevel_ = level - 1;
  SetAndSave(Model().MergeLevel, level);
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged, {true});
}

bool UserTasks::IsUpgradeLevel() {
  const bool risen = MergeLevel() > lastMergeLevel_;
  if (risen) lastMergeLevel_ = MergeLevel();
  return risen;
}

std::optional<int> UserTasks::LevelWithReward() const {
  const std::vector<int>& levels = Model().LevelsWithReward;
  if (levels.empty() || ABTestHelper::Instance().UseLevelPassDialog()) return std::nullopt;
  return levels.front();
}

void UserTasks::AnswerLevelReward() {
  std::vector<int>& levels = Model().LevelsWithReward;
  if (!levels.empty()) levels.erase(levels.begin());
  Save();
}

void UserTasks::RefershLevelUpTime(bool reset, int64_t offlineSeconds) {
  // Moving the start forward hides the absence: with a start at 1000 and 300 seconds away, the
  // time at 1500 is 200 seconds, not 500.
  SetAndSave(Model().LevelUpTime,
             reset ? TimeUtils::GetTimeStampSeconds() : Model().LevelUpTime + std::chrono::seconds(offlineSeconds));
}

void UserTasks::RaiseLevel() {
  UserModel& model = Model();
  const DRMergeLevel* row = FindRow<DRMergeLevel>(model.MergeLevel);
  // Rises by at most one level per call and keeps the surplus: 130 experience where 100 are needed
  // leaves 30. Without a row for the next level, nothing is subtracted.
  if (!row || model.MergeExp < row->Exp || !FindRow<DRMergeLevel>(model.MergeLevel + 1)) return;
  model.MergeExp -= row->Exp;
  ++model.MergeLevel;
  model.LevelsWithReward.push_back(model.MergeLevel);
  // A clock that was set back would give a negative time, which counts as 0.
  const int seconds = static_cast<int>(std::max<int64_t>(TimeUtils::SecondsSince(model.LevelUpTime), 0));
  TLog::ThinkingLevelUp(model.MergeLevel, seconds);
  TLog::LevelRecord(model.MergeLevel, model.ChapterID, seconds);
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged, {true});
  PlayerHooks::Instance().PassTaskDone(PassTask::RaiseLevel, 1);
}

}  // namespace game
