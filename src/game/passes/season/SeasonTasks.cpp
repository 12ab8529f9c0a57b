#include <algorithm>
#include <tuple>

#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/passes/season/PassTasks.h"
#include "game/passes/season/SeasonPass.h"
#include "game/player/PlayerHooks.h"

namespace game {
namespace {

// The kinds of tasks, as the table writes them
constexpr std::string_view kDaily = "1", kRepeatable = "2", kSenior = "3";
constexpr int kAllOfTheDay = 6;  // the type of the task that counts finished ones
constexpr int kOpensLater = 1;

// Whether the task is given on `day`. "3,20" means days 3 to 20, "-1" means every day, and ";" separates several of
// them.
bool IsOnDay(const DRGamepassTaskExp& row, int day) {
  const std::vector<std::string> spans = engine::Split(row.Days, ';');
  return std::any_of(spans.begin(), spans.end(), [=](const std::string& span) {
    const std::vector<std::string> ends = engine::Split(span, ',');
    const int first = engine::Parse<int>(ends.front()), last = engine::Parse<int>(ends.back());
    return first == -1 || (first <= day && day <= last);
  });
}

// Keys of the descriptions, by the type of the task.
constexpr int kTaskTexts[] = {66070, 66071, 66072, 66073, 66075, 66084, 66156};
constexpr int kStillHidden = 66074, kOneLevel = 66151;

}  // namespace

void SeasonTasks::OnRegister() {
  rows_ = pass_.Edition().tasks();
  const auto isNoMore = [this](const GamePassTaskModel& task) { return !GetConfigByTaskId(task.taskId); };
  if (std::erase_if(pass_.Model().curTaskList, isNoMore) > 0) pass_.Save();
  PlayerHooks::Instance().PassTaskDone.Add(engine::On<&SeasonTasks::OnTaskDone>(this));
}

// ---- a new day

int64_t SeasonTasks::GetTaskCountDown() const {
  return pass_.HasNewDay() ? 0 : TimeUtils::GetTimeDisZero();
}

void SeasonTasks::Renew() {
  std::vector<GamePassTaskModel>& tasks = pass_.Model().curTaskList;
  int begun = 0;  // progress of the repeatable task, which carries over
  for (const GamePassTaskModel& task : tasks) {
    if (CheckIsInfinityTask(task)) begun = task.num;
  }
  tasks.clear();
  for (const DRGamepassTaskExp& row : rows_) {
    if (row.IsOn != 1 || !IsOnDay(row, pass_.GetTodayIndex())) continue;
    tasks.push_back({.taskId = row.Id,
                     .show = row.Show,
                     .reward = row.Reward,
                     .rewardNum = row.RewardNum,
                     .isShow = row.UnlockType != kOpensLater,
                     .num = row.BigType == kRepeatable ? begun : 0,
                     .showMaxNum = PassTasks::GetDNum(row),
                     .taskType = engine::Parse<int>(row.TaskType)});
  }
}

// ---- progress

bool SeasonTasks::TriggerAddTask(PassTask type, int changeValue, bool force) {
  if ((changeValue < 1 && !force) || !pass_.HasStarted()) return false;
  bool anyFinished = false;
  const int doneBefore = GetFinishedTask();
  for (GamePassTaskModel& task : pass_.Model().curTaskList) {
    const bool isMeant = task.isShow && !task.isFinished && task.taskType == static_cast<int>(type);
    if (!isMeant || changeValue < 1) continue;
    task.num = std::min(task.num + std::min(changeValue, task.showMaxNum), task.showMaxNum);
    if (task.num == task.showMaxNum) {
      Finish(task, doneBefore);
      anyFinished = true;
    }
    EventManager::Instance().NotifyEvent(EventId::PassTaskAdded, {pass_.Edition().screen, task.taskId});
  }
  const bool allDone = UpdateFinishedCount();
  if (pass_.Edition().opensHiddenTasksEarly ? anyFinished || allDone : allDone) OpenHiddenTasks();
  pass_.Boxes().Check();
  pass_.Save();
  return anyFinished || allDone;
}

void SeasonTasks::Finish(GamePassTaskModel& task, int doneBefore) {
  task.isFinished = true;
  task.num = task.showMaxNum;
  pass_.Edition().reportTask(task.taskId, doneBefore);
}

bool SeasonTasks::UpdateFinishedCount() {
  std::vector<GamePassTaskModel>& tasks = pass_.Model().curTaskList;
  const int done = GetFinishedTask();
  const auto all = std::count_if(tasks.begin(), tasks.end(),
                                 [this](const auto& task) { return task.isShow && IsKind(task, kDaily); });
  const bool allDone = done >= all;
  for (GamePassTaskModel& task : tasks) {
    if (task.taskType != kAllOfTheDay || task.isFinished) continue;
    task.num = std::min(done, task.showMaxNum);
    if (allDone) Finish(task, done);
  }
  if (allDone) pass_.Model().IsFinishAllNormalTask = true;
  return allDone;
}

void SeasonTasks::OpenHiddenTasks() {
  for (GamePassTaskModel& task : pass_.Model().curTaskList) task.isShow = true;
}

std::vector<HandedInTask> SeasonTasks::CheckToClaimExp() {
  std::vector<GamePassTaskModel*> waiting;
  for (GamePassTaskModel& task : pass_.Model().curTaskList) {
    if (task.IsWaiting()) waiting.push_back(&task);
  }
  const auto place = [this](const GamePassTaskModel& task) {
    return std::tuple(std::string_view(GetConfigByTaskId(task.taskId)->BigType), -task.show, task.taskId);
  };
  std::sort(waiting.begin(), waiting.end(), [&](const auto* a, const auto* b) { return place(*a) < place(*b); });

  std::vector<HandedInTask> handedIn;
  int stars = 0;
  for (GamePassTaskModel* task : waiting) {
    const int experience = GetConfigByTaskId(task->taskId)->Experience;
    stars += experience;
    if (CheckIsInfinityTask(*task)) {
      task->isFinished = false;
      task->num = 0;
    } else {
      task->isCompleteHide = true;
    }
    handedIn.push_back({task->taskId, experience, GrantAll(RewardOf(*task))});
  }
  if (!handedIn.empty()) pass_.Levels().AddStars(stars);
  return handedIn;
}

// ---- questions

const std::vector<GamePassTaskModel>& SeasonTasks::OfToday() const {
  return pass_.Model().curTaskList;
}

const DRGamepassTaskExp* SeasonTasks::GetConfigByTaskId(int taskId) const {
  const auto found = std::find_if(rows_.begin(), rows_.end(), [=](const auto& row) { return row.Id == taskId; });
  return found == rows_.end() ? nullptr : &*found;
}

bool SeasonTasks::IsKind(const GamePassTaskModel& task, std::string_view bigType) const {
  const DRGamepassTaskExp* row = GetConfigByTaskId(task.taskId);
  return row && row->BigType == bigType;
}

std::string SeasonTasks::GetTaskDescription(const GamePassTaskModel& task) const {
  if (!task.isShow) return LocalText(kStillHidden);
  const int type = task.taskType;
  if (type < 1 || type > static_cast<int>(std::size(kTaskTexts)))
    return engine::Format("Task {0}  {1}", type, task.taskId);
  const bool isOneLevel = type == static_cast<int>(PassTask::RaiseLevel) && task.showMaxNum == 1;
  return LocalText(engine::ToText(isOneLevel ? kOneLevel : kTaskTexts[type - 1]), task.showMaxNum);
}

bool SeasonTasks::CheckIsInfinityTask(const GamePassTaskModel& task) const {
  return IsKind(task, kRepeatable);
}

bool SeasonTasks::CheckIsSeniorTask(const GamePassTaskModel& task) const {
  return IsKind(task, kSenior);
}

RewardList SeasonTasks::RewardOf(const GamePassTaskModel& task) const {
  if (!CheckIsSeniorTask(task)) return {};
  return ParseRewards(task.reward, task.rewardNum, pass_.Edition().reasons());
}

GamePassTaskModel* SeasonTasks::FindTask(int taskId) {
  std::vector<GamePassTaskModel>& tasks = pass_.Model().curTaskList;
  const auto found = std::find_if(tasks.begin(), tasks.end(), [=](const auto& task) { return task.taskId == taskId; });
  return found == tasks.end() ? nullptr : &*found;
}

int SeasonTasks::GetLeftFinishedTask() const {
  const auto& tasks = pass_.Model().curTaskList;
  return static_cast<int>(std::count_if(tasks.begin(), tasks.end(), [](const auto& task) { return task.IsWaiting(); }));
}

int SeasonTasks::GetFinishedTask() const {
  const auto& tasks = pass_.Model().curTaskList;
  return static_cast<int>(std::count_if(tasks.begin(), tasks.end(),
                                        [this](const auto& task) { return task.isFinished && IsKind(task, kDaily); }));
}

bool SeasonTasks::GetHadFinishedDaliyTask() const {
  const auto& tasks = pass_.Model().curTaskList;
  return std::all_of(tasks.begin(), tasks.end(), [](const auto& task) { return task.isCompleteHide; });
}

// ---- for testers

void SeasonTasks::SetTaskFinishById(int taskId) {
  FinishTasks([=](const GamePassTaskModel& task) { return task.taskId == taskId; });
}

void SeasonTasks::SetNormalTasksFinish() {
  FinishTasks([this](const GamePassTaskModel& task) { return IsKind(task, kDaily); });
}

void SeasonTasks::FinishTasks(const std::function<bool(const GamePassTaskModel&)>& which) {
  for (GamePassTaskModel& task : pass_.Model().curTaskList) {
    if (!task.isFinished && which(task)) Finish(task, GetFinishedTask());
  }
  TriggerAddTask(PassTask{}, 0, true);
  EventManager::Instance().NotifyEvent(EventId::PassTaskAdded, {pass_.Edition().screen});
}

void SeasonTasks::SetMergeTaskCount(int count) {
  for (GamePassTaskModel& task : pass_.Model().curTaskList) {
    if (task.taskType == static_cast<int>(PassTask::Merge)) task.num = count;
  }
  pass_.Save();
}

}  // namespace game
