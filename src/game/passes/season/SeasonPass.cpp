#include "game/passes/season/SeasonPass.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/base/text/Json.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

local_seconds StampOf(int year, int month, int day) {
  return TimeUtils::ConvertDateTimeLong(engine::DateTime::Of({.year = year, .month = month, .day = day}));
}

// Returns the season as JSON, without the seasons saved in it.
std::string TextOf(GamePassModel season) {
  season.lastSeason = season.nextSeason = "";
  return engine::ToJson(season);
}

std::optional<GamePassModel> SeasonIn(const std::string& text) {
  GamePassModel season;
  return !text.empty() && engine::FromJson(text, season) ? std::optional(std::move(season)) : std::nullopt;
}

}  // namespace

void SeasonPass::OnRegister() {
  levels_.OnRegister();
  tasks_.OnRegister();
  boxes_.OnRegister();
  Facts::Instance().Provide(edition_.levelFact, [this] { return levels_.GetReachedLevel(); });
  Facts::Instance().Provide(edition_.dayFact, [this] { return GetTodayIndex(); });
}

// ---- the clock

local_seconds SeasonPass::StartStamp() const {
  const GamePassModel& model = Model();
  return StampOf(model.startYear, model.startMonth, model.startDay);
}

SeasonPass::Stage SeasonPass::HasStarted() const {
  if (GetCountDown() == 0) return NotRunning;
  return Model().isFinishActivity ? Complete : Running;
}

int64_t SeasonPass::GetCountDown() const {
  if (Model().startYear == 0) return 0;
  return TimeUtils::TimeLeftSince(StartStamp(), edition_.seconds());
}

int SeasonPass::GetTodayIndex() const {
  if (Model().startYear == 0) return 0;
  return std::max(TimeUtils::DateDiff(StartStamp(), TimeUtils::NowTimeStamp()), 0) + 1;
}

// ---- from day to day

bool SeasonPass::HasNewDay() const {
  return TimeUtils::DaysSince(Model().taskRefreshTime) > 0;
}

void SeasonPass::RefreshAllTaskWhenDayChange(bool force) {
  GamePassModel& model = Model();
  const sys_seconds now = TimeUtils::GetTimeStampSeconds();
  if (model.taskRefreshTime > now) {  // the clock was ahead: its tasks are those of today
    model.taskRefreshTime = now;
    Save();
  }
  if (!force && !HasNewDay()) return;
  DebugLogHelper::LogCommond("pass tasks of " + engine::ToText(model.taskRefreshTime));
  tasks_.Renew();
  boxes_.Renew();
  model.taskRefreshTime = now;
  model.isRefreshDayTaskAndNotSeeInPage = true;
  model.IsFinishAllNormalTask = false;
  Save();
  EventManager::Instance().NotifyEvent(EventId::PassTaskAdded, {edition_.screen});
}

// ---- from season to season

bool SeasonPass::CanStartActivity() const {
  return Model().startYear == 0 && !CheckActivityEnd() &&
         User().MergeLevel() >= DRCommonConfigHelper::GamePassExpUnlockLevel();
}

bool SeasonPass::StartActivity() {
  if (!CanStartActivity()) return false;
  GamePassModel& model = Model();
  std::optional<GamePassModel> begun = SeasonIn(model.nextSeason);
  GamePassModel season = begun ? std::move(*begun)
                               : GamePassModel{.curExp = edition_.firstExperience,
                                               .isFirstShowAfterActivityStart = true,
                                               .IsEnter = model.IsEnter,
                                               .StartCount = model.StartCount + 1};
  const engine::DateTime::Calendar today = TimeUtils::GetToday().ToCalendar();
  season.startYear = today.year;
  season.startMonth = today.month;
  season.startDay = today.day;
  season.endedAt = model.endedAt;
  season.lastSeason = std::move(model.lastSeason);
  model = std::move(season);
  RefreshAllTaskWhenDayChange(true);
  return true;
}

bool SeasonPass::EndActivity() {
  GamePassModel& model = Model();
  if (model.startYear == 0) return false;
  model.lastYear = std::exchange(model.startYear, 0);
  model.lastMonth = std::exchange(model.startMonth, 0);
  model.lastDay = std::exchange(model.startDay, 0);
  model.activityEndMarkInFirstTime = true;
  model.endedAt = TimeUtils::NowTimeStamp();
  Save();
  return true;
}

bool SeasonPass::ResumeActivity() {
  const local_seconds now = TimeUtils::NowTimeStamp();
  if (now >= Model().endedAt) return false;
  std::optional<GamePassModel> last = CheckActivityEnd() ? Model() : SeasonIn(Model().lastSeason);
  const int64_t passed = last ? (now - StampOf(last->lastYear, last->lastMonth, last->lastDay)).count() : -1;
  if (passed < 0 || passed >= edition_.seconds()) return false;
  last->startYear = std::exchange(last->lastYear, 0);
  last->startMonth = std::exchange(last->lastMonth, 0);
  last->startDay = std::exchange(last->lastDay, 0);
  last->activityEndMarkInFirstTime = false;
  last->nextSeason = Model().startYear > 0 ? TextOf(Model()) : Model().nextSeason;
  Model() = std::move(*last);
  Save();
  return true;
}

void SeasonPass::ReStartActivity() {
  GamePassModel& model = Model();
  if (!CanReStartActivity()) return;
  model = {.IsEnter = model.IsEnter,
           .StartCount = model.StartCount,
           .DailyRewardState = model.DailyRewardState,
           .endedAt = model.endedAt,
           .lastSeason = TextOf(model),
           .nextSeason = std::move(model.nextSeason)};
  Save();
}

void SeasonPass::ForgetLast() {
  Model().lastYear = Model().lastMonth = Model().lastDay = 0;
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
