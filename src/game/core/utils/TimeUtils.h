#pragma once

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/run/DateTime.h"

namespace game {

using std::chrono::local_seconds;
using std::chrono::sys_seconds;

/// Timestamps, days and countdown texts. Days begin at local midnight.
///
/// There are three kinds of points in time. Each has a type of its own, so they can't be mixed:
///
///     sys_seconds         a Unix timestamp
///     local_seconds       a local timestamp, which daylight saving time shifts
///     engine::DateTime    a local date and time
///
/// A record saves the number that a timestamp counts. Lengths of time are plain numbers of whole seconds.
namespace TimeUtils {

/// A timestamp of either kind.
template <class Kind>
using Stamp = std::chrono::time_point<Kind, std::chrono::seconds>;

/// The timestamp of what has never happened.
struct Never {
  template <class Kind>
  constexpr operator Stamp<Kind>() const {
    return {};
  }
  template <class Kind>
  friend constexpr bool operator==(Stamp<Kind> stamp, Never) {
    return stamp == Stamp<Kind>();
  }
  template <class Kind>
  friend constexpr auto operator<=>(Stamp<Kind> stamp, Never) {
    return stamp <=> Stamp<Kind>();
  }
};
inline constexpr Never kNever;

constexpr int DaySeconds = 86400, HourSeconds = 3600, MinuteSeconds = 60;

// Unix timestamps
sys_seconds GetTimeStampSeconds();
engine::UnixTime GetTimeStampMilSeconds();
/// The same in seconds with fractions.
double GetTimeStamp_Double();
int64_t SecondsSince(sys_seconds moment);
/// Returns when local clocks show `time`.
sys_seconds ToUnix(engine::DateTime time);

// Local timestamps. They count from what local clocks showed at the Unix epoch, not from midnight
local_seconds NowTimeStamp();
local_seconds ConvertDateTimeLong(engine::DateTime time);
engine::DateTime GetDateTime(local_seconds stamp);
/// Returns what local clocks show at that moment.
local_seconds ToLocal(sys_seconds moment);
/// Returns the first second of a day such as "2024/1/31". Throws for any other text.
local_seconds GetTimestamp(std::string_view day);

template <class Kind>
Stamp<Kind> Now() {
  if constexpr (std::is_same_v<Stamp<Kind>, sys_seconds>) {
    return GetTimeStampSeconds();
  } else {
    return NowTimeStamp();
  }
}

// Cooldowns and countdowns
//
// Save when something began and how long it lasts, never when it ends. Then nothing can last longer than its length,
// whatever happens to the clock: if the clock was set back and the start now lies in the future, it counts as now.
//
//     TimeLeft(Shop().Corrected(Model().DailyOffersTimestamp), 8 * HourSeconds)

/// Returns the start, or now if it lies in the future. Save the result: otherwise no time passes until the clock
/// reaches the old start.
template <class Kind>
Stamp<Kind> Corrected(Stamp<Kind> start, Stamp<Kind> now = Now<Kind>()) {
  return std::clamp(start, Stamp<Kind>(), now);
}
template <class Kind>
int64_t TimePassed(Stamp<Kind> start, Stamp<Kind> now = Now<Kind>()) {
  return (now - Corrected(start, now)).count();
}
/// Returns the seconds left, from `length` down to 0.
template <class Kind>
int64_t TimeLeft(Stamp<Kind> start, int64_t length, Stamp<Kind> now = Now<Kind>()) {
  return std::max<int64_t>(length - TimePassed(start, now), 0);
}

/// Returns for how many seconds the clock is known to have been set back. `ahead` tells how far in the future the
/// caller's start lies.
int64_t SecondsSinceSetBack(int64_t ahead);
template <class Kind>
int64_t TimePassedSince(Stamp<Kind> start, Stamp<Kind> now = Now<Kind>()) {
  const int64_t sinceSetBack = SecondsSinceSetBack((start - now).count());
  return start <= now ? (now - std::max(start, Stamp<Kind>())).count() : sinceSetBack;
}
/// For time that the player must not lose to a wrong clock. `start` is never changed, and counts again once the clock
/// is right; while it lies in the future, time is counted from when the clock was set back. Keep the start and the
/// length even after the time is over: the clock may just have been ahead.
template <class Kind>
int64_t TimeLeftSince(Stamp<Kind> start, int64_t length, Stamp<Kind> now = Now<Kind>()) {
  return std::max<int64_t>(length - TimePassedSince(start, now), 0);
}

// Days
inline engine::DateTime GetToday() {
  return engine::DateTime::Now().Date();
}
inline bool IsSameDay(engine::DateTime a, engine::DateTime b) {
  return a.Date() == b.Date();
}
inline bool IsToday(engine::DateTime time) {
  return IsSameDay(time, engine::DateTime::Now());
}
/// Whether something that happens once a day, and last happened at `since`, may happen again.
bool IsNewDay(engine::DateTime since, engine::DateTime now = engine::DateTime::Now());
bool IsNewDay(sys_seconds since);
bool IsSameDay(local_seconds a, local_seconds b);
/// Number of midnights in between; negative if `end` is earlier.
int DateDiff(local_seconds start, local_seconds end);
/// Number of midnights since that moment.
int DaysSince(sys_seconds moment);
/// 0 is Sunday.
int GetDayOfWeek();
bool IsWeekEnd();

/// Whole seconds until midnight, or until the midnight `daysLater` days after that. Allows for daylight saving time.
int GetTimeDisZero(int daysLater = 0);
/// The time until midnight as a text such as "05:59:07".
std::string GetTimeFormatDisZero();

// Texts
enum class TimeFormatType { DD_HH_MM_SS, HH_MM_SS, MM_SS, DD_HH, MM, HH };
/// Fills the placeholders of a text such as "{0}:{1}:{2}" with the parts that `type` names. Hours without minutes are
/// rounded.
std::string TimeFormat(int totalSeconds, TimeFormatType type, std::string_view places, bool fillZero);
/// Returns a text such as "05:12", or "01:05:12" from one hour on.
std::string SecondToHourMinSec(int64_t seconds);
/// Time left, such as "2d 5h", "5h 10m" or "10m 3s".
std::string FormatActivityTime(int64_t seconds);
/// How long a reward lasts, such as "30min", "2h" or "1h30min".
std::string DurationText(int64_t seconds);
/// "1/5/2024 3:04:05 PM".
std::string DateTimeToString(engine::DateTime time);
/// Reads such a text, or a date such as "2024-01-05T15:04:05". Returns nullopt if it is neither.
std::optional<engine::DateTime> StringToDateTime(const std::string& text);
/// Returns seconds as whole milliseconds, with halves rounded to the even number.
inline int EngineTime2MS(float seconds) {
  return static_cast<int>(std::nearbyint(seconds * 1000));
}

}  // namespace TimeUtils
}  // namespace game
