#include "game/events/calendar/ActivityManager.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "engine/scene/Every.h"
#include "engine/store/Settings.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/TimeUtils.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/events/calendar/WeeklyTurns.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/HomePage.h"

namespace game {
namespace {

using Phase = ActivityProcess::Phase;

// Returns the calendar that was delivered. If there is none, or it can't be read, the last valid one is used.
ActivityProcessCfg LoadConfig() {
  constexpr auto kParameter = "activity_control_config", kStored = "ActivityLocalConfig";
  engine::Settings& settings = engine::Settings::Instance();
  ActivityProcessCfg config;
  const auto read = [&config](const std::string& text) {
    if (text.empty() || text == "null") return false;
    const engine::JsonReading reading = engine::ReadJson(text, config, engine::JsonFrom::Outside);
    if (reading.readable) {
      engine::LogProblems(reading, "the calendar of events");
    } else {
      engine::Log::Error("ActivityCfg parsing fail! \n " + text);
    }
    return reading.readable;
  };
  const std::string delivered =
      ABTestHelper::Instance().GetEzParamValue(kParameter, engine::ToJson(WeeklyTurns(TimeUtils::GetToday())));
  if (read(delivered)) {
    settings.SetString(kStored, delivered);
  } else {
    read(settings.GetString(kStored));
  }
  std::stable_sort(config.ActivityList.begin(), config.ActivityList.end(),
                   [](const auto& a, const auto& b) { return a.Id < b.Id; });
  return config;
}

bool HasKnownMode(const ActivityProcessData& entry) {
  return entry.Mode >= ActivityMode::TimeDuration && entry.Mode <= ActivityMode::DateWindow;
}

// Pages that open while the scene changes would close with it, unseen.
bool CanNotifyPlayer() {
  const bool isAtCounter = GameEntry::Procedure().Current<ProcedureMergeScene>();
  return !SceneTransition::Instance().IsLoading() && (isAtCounter || HomePage::IsFree());
}

}  // namespace

void ActivityManager::Init(const std::vector<ActivityOwner*>& owners) {
  owners_ = owners;
  Prepare();
  Start(engine::Every(1, [this] { Tick(); }));
}

void ActivityManager::Prepare() {
  calendarDay_ = TimeUtils::GetToday();
  const ActivityProcessCfg config = LoadConfig();
  events_.clear();
  for (ActivityOwner* owner : owners_) {
    // If an event has several entries, the first one counts.
    const std::string name = owner->ActivityName();
    const auto entry = std::find_if(
        config.ActivityList.begin(), config.ActivityList.end(),
        [&](const ActivityProcessData& one) { return one.Enable && one.Name == name && HasKnownMode(one); });
    const bool isListed = entry != config.ActivityList.end();
    engine::Log::Info(isListed ? "Start setup act process " + name : "act " + name + " is not enabled！");
    events_.push_back({owner, isListed ? ActivityProcess(*entry) : ActivityProcess()});
  }
}

void ActivityManager::UpdateProcess() {
  EndRuns();
  BeginRuns();
}

void ActivityManager::EndRuns() {
  if (calendarDay_ != TimeUtils::GetToday()) Prepare();
  checkedDay_ = TimeUtils::GetToday();
  for (Event& event : events_) {
    if (!UpdatePhase(event)) EndRun(*event.owner);
  }
}

void ActivityManager::BeginRuns() {
  for (const Event& event : events_) {
    if (event.isAvailable) BeginRun(event);
  }
}

void ActivityManager::Tick() {
  if (!checkedDay_ || !CanNotifyPlayer()) return;
  if (checkedDay_ != TimeUtils::GetToday()) return UpdateProcess();
  const sys_seconds now = TimeUtils::GetTimeStampSeconds();
  for (Event& event : events_) {
    if (ProcessOf(event).PhaseAt(now, event.owner->GetStartTimeStamp()) == event.phase) continue;
    UpdatePhase(event) ? BeginRun(event) : EndRun(*event.owner);
  }
}

const ActivityProcess& ActivityManager::ProcessOf(const Event& event) {
  static const ActivityProcess testers({.Id = kTesterRun, .Mode = ActivityMode::TimeDuration, .Params = "2880"});
  return event.owner->GetRunId() == kTesterRun ? testers : event.process;
}

bool ActivityManager::UpdatePhase(Event& event) {
  const ActivityOwner& owner = *event.owner;
  const ActivityProcess& process = ProcessOf(event);
  const bool isSameRun = owner.GetRunId() == 0 || owner.GetRunId() == process.Config().Id;
  const Phase phase = process.PhaseAt(TimeUtils::GetTimeStampSeconds(), owner.GetStartTimeStamp());
  event.phase = isSameRun ? phase : Phase::Inactive;  // ends the old run; the next tick begins this one
  return event.isAvailable = event.phase != Phase::Inactive && owner.IsForThisPlayer() && process.HasReachedCase();
}

void ActivityManager::BeginRun(const Event& event) {
  if (event.phase == Phase::Announced) return event.owner->Forecast();
  event.owner->Start(ProcessOf(event).Config().Id);
}

void ActivityManager::EndRun(ActivityOwner& owner) {
  const int id = owner.GetRunId();
  owner.End();
  if (id != 0) ProxyManager::Get<ActivityCenterProxy>()->FinishedActivity(id);
}

const ActivityManager::Event* ActivityManager::Find(std::string_view name) const {
  const auto found = std::find_if(events_.begin(), events_.end(),
                                  [&](const Event& event) { return event.owner->ActivityName() == name; });
  return found == events_.end() ? nullptr : &*found;
}

bool ActivityManager::IsAvailable(std::string_view name) const {
  const Event* event = Find(name);
  return event && event->isAvailable;
}

bool ActivityManager::IsRunning(std::string_view name, int id, sys_seconds startedAt) const {
  const Event* event = Find(name);
  return event && event->process.Config().Id == id &&
         event->process.PhaseAt(TimeUtils::GetTimeStampSeconds(), startedAt) == Phase::Running;
}

int64_t ActivityManager::SecondsLeft(std::string_view name) const {
  const Event* event = Find(name);
  if (!event) return 0;
  return ProcessOf(*event).SecondsLeft(TimeUtils::GetTimeStampSeconds(), event->owner->GetStartTimeStamp());
}

}  // namespace game
