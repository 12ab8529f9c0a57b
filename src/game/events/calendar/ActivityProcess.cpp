#include "game/events/calendar/ActivityProcess.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/core/utils/TimeUtils.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// Throws if `day` is not a date.
sys_seconds MidnightOf(const std::string& day) {
  return TimeUtils::ToUnix(TimeUtils::GetDateTime(TimeUtils::GetTimestamp(day)));
}

std::chrono::seconds LengthOf(const std::string& minutes) {
  const auto number = engine::TryParse<int>(minutes);
  return number ? std::chrono::minutes(*number) : std::chrono::days(3);
}

}  // namespace

ActivityProcess::ActivityProcess(ActivityProcessData config) : config_(std::move(config)) {
  bool valid = false;
  engine::TryOrLog("the calendar's " + config_.Name, [&] { valid = ReadParams(); });
  if (valid) return;
  forecast_ = start_ = end_ = kNotInSight;
  engine::Log::Error("this entry of the calendar is invalid: " + engine::ToJson(config_));
}

bool ActivityProcess::ReadParams() {
  const std::vector<std::string> parts = engine::Split(config_.Params, ',');
  if (config_.Mode == ActivityMode::TimeDuration) {
    length_ = LengthOf(parts.front());
    forecast_ = start_ = TimeUtils::kNever;
    return !config_.Params.empty();
  }
  const std::vector<std::string> days = engine::Split(parts.front(), '-');
  const bool isWindow = config_.Mode == ActivityMode::DateWindow;
  if (days.size() != 2 || (isWindow && parts.size() != 2)) return false;
  start_ = MidnightOf(days[0]);
  end_ = MidnightOf(days[1]);
  forecast_ = start_ - std::chrono::minutes(std::max(config_.ForecastMins, 0));
  if (isWindow) length_ = LengthOf(parts[1]);
  return true;
}

sys_seconds ActivityProcess::EndOf(sys_seconds now, sys_seconds startedAt) const {
  // A run counts from the midnight before it began. If it were shorter than a day, it could be over at once, and would
  // then begin and end again every second.
  constexpr std::chrono::seconds kShortest = std::chrono::days(1);
  const bool isOwn = startedAt > TimeUtils::kNever && config_.Mode != ActivityMode::DateRange;
  return isOwn ? std::min(startedAt, now) + std::max(length_, kShortest) : end_;
}

ActivityProcess::Phase ActivityProcess::PhaseAt(sys_seconds now, sys_seconds startedAt) const {
  if (start_ == kNotInSight || now > EndOf(now, startedAt)) return Phase::Inactive;
  if (startedAt > TimeUtils::kNever) {
    constexpr std::chrono::hours kTimeZones(26);  // a day may begin so much earlier in another time zone
    const bool isOwn = config_.Mode == ActivityMode::TimeDuration;
    const sys_seconds earliest = isOwn ? startedAt : std::clamp(startedAt, start_ - kTimeZones, start_);
    return now < earliest ? Phase::Inactive : Phase::Running;
  }
  if (now <= forecast_) return Phase::Inactive;
  return now > start_ ? Phase::Running : Phase::Announced;
}

int64_t ActivityProcess::SecondsLeft(sys_seconds now, sys_seconds startedAt) const {
  const Phase phase = PhaseAt(now, startedAt);
  if (phase == Phase::Inactive) return 0;
  return ((phase == Phase::Running ? EndOf(now, startedAt) : start_) - now).count();
}

bool ActivityProcess::HasReachedCase() const {
  const std::vector<int>& paid = User().Model().FinishTaskIDs;
  const auto isPaid = [&](int task) { return engine::Contains(paid, task); };
  return User().MergeLevel() >= config_.CaseLevel && (config_.CaseTaskId <= 0 || isPaid(config_.CaseTaskId)) &&
         (config_.CaseActivityId <= 0 ||
          ProxyManager::Get<ActivityCenterProxy>()->HasFinishedActivity(config_.CaseActivityId));
}

}  // namespace game
