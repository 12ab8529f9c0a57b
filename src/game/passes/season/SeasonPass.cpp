#include "game/passes/season/SeasonPass.h"

#include <utility>

#include "game/analytics/records/Facts.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/Neighbours.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void SeasonPass::OnRegister() {
  levels_ = edition_.levels();
  tasks_ = edition_.tasks();
  boxes_ = edition_.boxes();
  std::vector<GamePassTaskModel>& tasks = Model().curTaskList;
  if (std::erase_if(tasks, [this](const auto& task) { return !GetConfigByTaskId(task.taskId); }) > 0) Save();
  FitBoxes();
  Facts::Instance().Provide(edition_.levelFact, [this] { return GetReachedLevel(); });
  Facts::Instance().Provide(edition_.dayFact, [this] { return GetTodayIndex(); });
  Neighbours::Instance().PassTaskDone.Add(engine::On<&SeasonPass::OnTaskDone>(this));
}

// ---- the clock

int64_t SeasonPass::StartStamp() const {
  const GamePassModel& model = Model();
  return TimeUtils::ConvertDateTimeLong(
      engine::DateTime::Of({.year = model.startYear, .month = model.startMonth, .day = model.startDay}));
}

void SeasonPass::SetStart(engine::DateTime day) {
  const engine::DateTime::Calendar date = day.OnCalendar();
  Model().startYear = date.year;
  Model().startMonth = date.month;
  Model().startDay = date.day;
}

SeasonPass::Stage SeasonPass::HasStarted() {
  if (GetCountDown() == 0) return NotRunning;
  return Model().isFinishActivity ? Complete : Running;
}

int64_t SeasonPass::GetCountDown() {
  if (Model().startYear == 0) return 0;
  const int64_t began = StartStamp();
  int64_t start = began;
  const int64_t left = TimeUtils::TimeLeft(start, edition_.seconds(), TimeUtils::NowTimeStamp());
  if (start != began) {  // the clock was set back
    SetStart(TimeUtils::GetToday());
    Save();
  }
  return left;
}

int SeasonPass::GetTodayIndex() const {
  return Model().startYear == 0 ? 0 : TimeUtils::DateDiff(StartStamp(), TimeUtils::NowTimeStamp()) + 1;
}

// ---- from season to season

bool SeasonPass::CanStartActivity() const {
  return Model().startYear == 0 && !CheckActivityEnd() &&
         User().MergeLevel() >= DRCommonConfigHelper::GamePassExpUnlockLevel();
}

bool SeasonPass::StartActivity() {
  if (!CanStartActivity()) return false;
  GamePassModel& model = Model();
  model = {.curExp = edition_.firstExperience,
           .isFirstShowAfterActivityStart = true,
           .IsEnter = model.IsEnter,
           .StartCount = model.StartCount + 1};
  SetStart(TimeUtils::GetToday());
  RefreshAllTaskWhenDayChange(true);
  return true;
}

bool SeasonPass::EndActivity() {
  GamePassModel& model = Model();
  if (model.startYear == 0) return false;
  PayWhatIsLeftOfTheDay();
  model.lastYear = std::exchange(model.startYear, 0);
  model.lastMonth = std::exchange(model.startMonth, 0);
  model.lastDay = std::exchange(model.startDay, 0);
  model.activityEndMarkInFirstTime = true;
  Save();
  return true;
}

void SeasonPass::ReStartActivity() {
  GamePassModel& model = Model();
  if (!edition_.comesAgain && model.StartCount > 0) return;
  model = {.IsEnter = model.IsEnter, .StartCount = model.StartCount, .DailyRewardState = model.DailyRewardState};
  Save();
}

// ---- what the player has seen

void SeasonPass::SetFirstShowInPageSaw() {
  Model().isFirstShowAfterActivityStart = false;
  Save();
}

void SeasonPass::SetRefreshTaskShowInPageSaw() {
  Model().isRefreshDayTaskAndNotSeeInPage = false;
  Save();
}

void SeasonPass::SetEndMark() {
  Model().activityEndMarkInFirstTime = true;
  Save();
}

bool SeasonPass::TakeEndMark() {
  const bool marked = std::exchange(Model().activityEndMarkInFirstTime, false);
  if (marked) Save();
  return marked;
}

}  // namespace game
