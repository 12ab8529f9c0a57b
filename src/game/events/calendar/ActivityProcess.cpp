#include "game/events/calendar/ActivityProcess.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/core/utils/TimeUtils.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// Throws if `day` is not a date.
int64_t MidnightOf(const std::string& day) {
  const engine::DateTime midnight = TimeUtils::GetDateTime(TimeUtils::GetTimestamp(day));
  return engine::Clock::Instance().UnixMsAt(midnight.ticks) / 1000;
}

int64_t LengthOf(const std::string& minutes) {
  constexpr int64_t kThreeDays = 3 * TimeUtils::DaySeconds;
  const auto number = engine::TryParse<int>(minutes);
  return number ? int64_t{*number} * TimeUtils::MinuteSeconds : kThreeDays;
}

}  // namespace

ActivityProcess::ActivityProcess(ActivityProcessData config) : config_(std::move(config)) {
  bool valid = false;
  engine::TryOrLog("the calendar's " + config_.Name, [&] { valid = ReadParams(); });
  if (valid) return;
  forecast_ = start_ = end_ = kNever;
  engine::Log::Error(engine::Format("the calendar entry {0} has no valid time", config_.Id));
}

bool ActivityProcess::ReadParams() {
  const std::vector<std::string> parts = engine::Split(config_.Params, ',');
  if (config_.Mode == ActivityMode::TimeDuration) {
    length_ = LengthOf(parts.front());
    forecast_ = start_ = 0;
    return !config_.Params.empty();
  }
  const std::vector<std::string> days = engine::Split(parts.front(), '-');
  const bool isWindow = config_.Mode == ActivityMode::DateWindow;
  if (days.size() != 2 || (isWindow && parts.size() != 2)) return false;
  start_ = MidnightOf(days[0]);
  end_ = MidnightOf(days[1]);
  forecast_ = start_ - std::max(config_.ForecastMins, 0) * int64_t{TimeUtils::MinuteSeconds};
  if (isWindow) length_ = LengthOf(parts[1]);
  return true;
}

int64_t ActivityProcess::EndOf(int64_t now, int64_t startedAt) const {
  const bool isOwn = startedAt > 0 && config_.Mode != ActivityMode::DateRange;
  return isOwn ? std::min(startedAt, now) + length_ : end_;
}

ActivityProcess::Phase ActivityProcess::PhaseAt(int64_t now, int64_t startedAt) const {
  if (start_ == kNever || now > EndOf(now, startedAt)) return Phase::Inactive;
  if (startedAt > 0) {
    constexpr int64_t kTimeZones = 26 * TimeUtils::HourSeconds;  // a day may begin so much earlier in another time zone
    const bool isOwn = config_.Mode == ActivityMode::TimeDuration;
    const int64_t earliest = isOwn ? startedAt : std::clamp(startedAt, start_ - kTimeZones, start_);
    return now < earliest ? Phase::Inactive : Phase::Running;
  }
  if (now <= forecast_) return Phase::Inactive;
  return now > start_ ? Phase::Running : Phase::Announced;
}

int64_t ActivityProcess::SecondsLeft(int64_t now, int64_t startedAt) const {
  const Phase phase = PhaseAt(now, startedAt);
  if (phase == Phase::Inactive) return 0;
  return (phase == Phase::Running ? EndOf(now, startedAt) : start_) - now;
}

bool ActivityProcess::HasReachedCase() const {
  const std::vector<int>& paid = User().Model().FinishTaskIDs;
  const auto isPaid = [&](int task) { return std::find(paid.begin(), paid.end(), task) != paid.end(); };
  return User().MergeLevel() >= config_.CaseLevel && (config_.CaseTaskId <= 0 || isPaid(config_.CaseTaskId)) &&
         (config_.CaseActivityId <= 0 ||
          ProxyManager::Get<ActivityCenterProxy>()->HasFinishedActivity(config_.CaseActivityId));
}

}  // namespace game
