#include <algorithm>

#include "engine/base/text/Text.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/passes/season/PassTasks.h"
#include "game/passes/season/SeasonPass.h"
#include "game/player/Neighbours.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/Flight.h"

namespace game {
namespace {

// The kinds of tasks, as the table writes them
constexpr std::string_view kDaily = "1", kAgain = "2", kSenior = "3";
constexpr int kAllOfTheDay = 6;  ///< the type of the task that counts finished ones
constexpr int kComesLater = 1;

/// "3,20" are the days from 3 to 20, "-1" is every day; several of them are parted by ";".
bool IsOn(const DRGamepassTaskExp& row, int day) {
  const std::vector<std::string> spans = engine::Split(row.Days, ';');
  return std::any_of(spans.begin(), spans.end(), [=](const std::string& span) {
    const std::vector<std::string> ends = engine::Split(span, ',');
    const int first = engine::Parse<int>(ends.front()), last = engine::Parse<int>(ends.back());
    return first == -1 || (first <= day && day <= last);
  });
}

/// What is to be done, by the type of the task.
constexpr int kTaskTexts[] = {66070, 66071, 66072, 66073, 66075, 66084, 66156};
constexpr int kStillHidden = 66074, kOneLevel = 66151;

}  // namespace

// ---- a new day

void SeasonPass::RefreshAllTaskWhenDayChange(bool force) {
  GamePassModel& model = Model();
  if (!force && !TimeUtils::IsNewDay(model.taskRefreshTime)) return;
  DebugLogHelper::LogCommond("pass tasks of " + engine::ToText(model.taskRefreshTime));
  PayWhatIsLeftOfTheDay();
  MakeTasks();
  model.DailyRewardState.assign(boxes_.size(), DayBox::Locked);
  model.taskRefreshTime = TimeUtils::GetTimeStampSeconds();
  model.isRefreshDayTaskAndNotSeeInPage = true;
  model.IsFinishAllNormalTask = false;
  Save();
}

int64_t SeasonPass::GetTaskCountDown() const {
  return TimeUtils::IsNewDay(Model().taskRefreshTime) ? 0 : TimeUtils::GetTimeDisZero();
}

void SeasonPass::MakeTasks() {
  std::vector<GamePassTaskModel>& tasks = Model().curTaskList;
  int begun = 0;  // of the one that goes on from day to day
  for (const GamePassTaskModel& task : tasks) {
    if (IsKind(task, kAgain)) begun = task.num;
  }
  tasks.clear();
  for (const DRGamepassTaskExp& row : tasks_) {
    if (!PassTasks::IsForThisPlayer(row) || !IsOn(row, GetTodayIndex())) continue;
    tasks.push_back({.taskId = row.Id,
                     .show = row.Show,
                     .reward = row.Reward,
                     .rewardNum = row.RewardNum,
                     .isShow = row.UnlockType != kComesLater,
                     .num = row.BigType == kAgain ? begun : 0,
                     .showMaxNum = PassTasks::GetDNum(row),
                     .taskType = engine::Parse<int>(row.TaskType)});
  }
}

void SeasonPass::PayWhatIsLeftOfTheDay() {
  RewardList rewards;
  const auto add = [&](const RewardList& more) { rewards.insert(rewards.end(), more.begin(), more.end()); };
  for (size_t box = 0; box < boxes_.size(); ++box) add(GetDailyReward(box));
  for (const GamePassTaskModel& task : Model().curTaskList) {
    if (task.IsWaiting()) add(RewardOf(task));
  }
  for (const RewardDialogItemData& reward : rewards) Grant(reward);
  for (GamePassTaskModel& task : Model().curTaskList) HandIn(task);
}

// ---- progress

bool SeasonPass::TriggerAddTask(PassTask type, int changeValue, bool force) {
  if ((changeValue < 1 && !force) || !HasStarted()) return false;
  bool anyFinished = false;
  const int doneBefore = GetFinishedTask();
  for (GamePassTaskModel& task : Model().curTaskList) {
    if (!task.isShow || task.taskType != static_cast<int>(type) || changeValue < 1) continue;
    if (IsKind(task, kAgain)) HandIn(task);  // what comes next counts as well, also when nobody looks at the page
    if (task.isFinished) continue;
    task.num = std::min(task.num + std::min(changeValue, task.showMaxNum), task.showMaxNum);
    if (task.num == task.showMaxNum) {
      Finish(task, doneBefore);
      anyFinished = true;
    }
    EventManager::Instance().NotifyEvent(EventId::PassTaskAdded, {edition_.screen, task.taskId});
  }
  const bool allDone = CountTheDay();
  if (edition_.opensEarly ? anyFinished || allDone : allDone) OpenHiddenTasks();
  CheckBoxes();
  Save();
  return anyFinished || allDone;
}

void SeasonPass::Finish(GamePassTaskModel& task, int doneBefore) {
  task.isFinished = true;
  task.num = task.showMaxNum;
  edition_.tellTask(task.taskId, doneBefore);
}

bool SeasonPass::CountTheDay() {
  std::vector<GamePassTaskModel>& tasks = Model().curTaskList;
  const int done = GetFinishedTask();
  const auto all = std::count_if(tasks.begin(), tasks.end(),
                                 [this](const auto& task) { return task.isShow && IsKind(task, kDaily); });
  const bool allDone = done >= all;
  for (GamePassTaskModel& task : tasks) {
    if (task.taskType != kAllOfTheDay || task.isFinished) continue;
    task.num = std::min(done, task.showMaxNum);
    if (allDone) Finish(task, done);
  }
  if (allDone) Model().IsFinishAllNormalTask = true;
  return allDone;
}

void SeasonPass::OpenHiddenTasks() {
  for (GamePassTaskModel& task : Model().curTaskList) task.isShow = true;
}

void SeasonPass::HandIn(GamePassTaskModel& task) {
  const DRGamepassTaskExp* row = GetConfigByTaskId(task.taskId);
  if (!task.IsWaiting() || !row) return;
  if (row->BigType == kAgain) {
    task.isFinished = false;
    task.num = 0;
  } else {
    task.isCompleteHide = true;
  }
  const int before = GetReachedLevel();
  Model().curExp += row->Experience;
  for (int level = before + 1; level <= GetReachedLevel(); ++level) edition_.tellLevel(level);
  Save();
}

// ---- questions

const DRGamepassTaskExp* SeasonPass::GetConfigByTaskId(int taskId) const {
  const auto found = std::find_if(tasks_.begin(), tasks_.end(), [=](const auto& row) { return row.Id == taskId; });
  return found == tasks_.end() ? nullptr : &*found;
}

bool SeasonPass::IsKind(const GamePassTaskModel& task, std::string_view bigType) const {
  const DRGamepassTaskExp* row = GetConfigByTaskId(task.taskId);
  return row && row->BigType == bigType;
}

std::string SeasonPass::GetTaskDescription(const GamePassTaskModel& task) const {
  if (!task.isShow) return LocalText(kStillHidden);
  const int type = task.taskType;
  if (type < 1 || type > static_cast<int>(std::size(kTaskTexts))) return "Task " + engine::ToText(type);
  const bool isOneLevel = type == static_cast<int>(PassTask::RaiseLevel) && task.showMaxNum == 1;
  return LocalText(engine::ToText(isOneLevel ? kOneLevel : kTaskTexts[type - 1]), task.showMaxNum);
}

RewardList SeasonPass::RewardOf(const GamePassTaskModel& task) const {
  if (!IsKind(task, kSenior)) return {};
  return TrackRewards(task.reward, task.rewardNum, edition_.reasons());
}

GamePassTaskModel* SeasonPass::FindTask(int taskId) {
  std::vector<GamePassTaskModel>& tasks = Model().curTaskList;
  const auto found = std::find_if(tasks.begin(), tasks.end(), [=](const auto& task) { return task.taskId == taskId; });
  return found == tasks.end() ? nullptr : &*found;
}

std::vector<int> SeasonPass::WaitingTasks() const {
  std::vector<int> ids;
  for (const GamePassTaskModel& task : Model().curTaskList) {
    if (task.IsWaiting() && GetConfigByTaskId(task.taskId)) ids.push_back(task.taskId);
  }
  return ids;
}

int SeasonPass::GetFinishedTask() const {
  const auto& tasks = Model().curTaskList;
  return static_cast<int>(std::count_if(tasks.begin(), tasks.end(),
                                        [this](const auto& task) { return task.isFinished && IsKind(task, kDaily); }));
}

bool SeasonPass::GetHadFinishedDaliyTask() const {
  const auto& tasks = Model().curTaskList;
  return std::all_of(tasks.begin(), tasks.end(),
                     [this](const auto& task) { return task.isCompleteHide || IsKind(task, kAgain); });
}

// ---- boxes of the day

void SeasonPass::FitBoxes() {
  std::vector<DayBox>& boxes = Model().DailyRewardState;
  if (boxes.empty() || boxes.size() == boxes_.size()) return;
  const DayBox last = boxes.back();
  boxes.assign(boxes_.size(), DayBox::Taken);
  if (!boxes.empty()) boxes.back() = last;
  CheckBoxes();
  Save();
}

void SeasonPass::CheckBoxes() {
  std::vector<DayBox>& boxes = Model().DailyRewardState;
  for (size_t i = 0; i < boxes.size(); ++i) {
    if (boxes[i] == DayBox::Locked && GetFinishedTask() >= boxes_[i]->Num) boxes[i] = DayBox::Ready;
  }
}

bool SeasonPass::CheckDailyReward() const {
  const auto& boxes = Model().DailyRewardState;
  return std::find(boxes.begin(), boxes.end(), DayBox::Ready) != boxes.end();
}

int SeasonPass::BoxSet(size_t box) const {
  constexpr int kSets = 3;
  const int level = User().MergeLevel();
  int set = 1;
  for (int i = 1; i <= kSets; ++i) {
    const std::vector<int>& levels = boxes_[box]->GetLevel_(i);
    if (!levels.empty() && levels.front() <= level && level <= levels.back()) set = i;
  }
  return set;
}

RewardList SeasonPass::BoxRewards(size_t box) const {
  const DRGamepassLevelReward& row = *boxes_.at(box);
  const int set = BoxSet(box);
  return TrackRewards(row.GetReward_(set), row.GetRewardNum_(set), edition_.reasons());
}

RewardList SeasonPass::GetDailyReward(size_t box) {
  std::vector<DayBox>& boxes = Model().DailyRewardState;
  if (box >= boxes.size() || boxes[box] != DayBox::Ready) return {};
  boxes[box] = DayBox::Taken;
  Save();
  TLog::GamepassExpProcessReward(BoxSet(box), static_cast<int>(box) + 1);
  return BoxRewards(box);
}

// ---- for testers

void SeasonPass::SetTaskFinishById(int taskId) {
  FinishTasks([=](const GamePassTaskModel& task) { return task.taskId == taskId; });
}

void SeasonPass::SetNormalTasksFinish() {
  FinishTasks([this](const GamePassTaskModel& task) { return IsKind(task, kDaily); });
}

void SeasonPass::FinishTasks(const std::function<bool(const GamePassTaskModel&)>& which) {
  for (GamePassTaskModel& task : Model().curTaskList) {
    if (!task.isFinished && which(task)) Finish(task, GetFinishedTask());
  }
  TriggerAddTask(PassTask{}, 0, true);
}

void SeasonPass::SetExperience(int stars) {
  Model().curExp = stars;
  Save();
}

void SeasonPass::ForgetLast() {
  Model().lastYear = Model().lastMonth = Model().lastDay = 0;
  Save();
}

void SeasonPass::SetMergeTaskCount(int count) {
  for (GamePassTaskModel& task : Model().curTaskList) {
    if (task.taskType == static_cast<int>(PassTask::Merge)) task.num = count;
  }
  Save();
}

}  // namespace game
