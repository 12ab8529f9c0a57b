#include "game/core/utils/TimeUtils.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"
#include "engine/ui/layout/KeyedText.h"

namespace game::TimeUtils {
namespace {

using engine::Clock;
using engine::DateTime;
using engine::Format;

constexpr int64_t kTicksPerDay = DaySeconds * engine::kTicksPerSecond;

// Returns the local time at the Unix epoch, with the time zone's offset of that day.
int64_t LocalEpoch() {
  return engine::kTicksOfUnixEpoch + Clock::Instance().ZoneOffset(0) * engine::kTicksPerSecond;
}

// Formats a time span in the player's language, or with `written` if no language is loaded.
std::string Span(int key, const char* written, int64_t larger, int64_t smaller) {
  const auto& textOf = engine::TextSource::Instance().textOf;
  const std::string text = textOf ? textOf(key) : "";
  return Format(text.empty() ? written : text, larger, smaller);
}

}  // namespace

int64_t GetTimeStampSeconds() {
  return static_cast<int64_t>(std::nearbyint(static_cast<double>(Clock::Instance().UnixMs()) / 1000));
}

int64_t GetTimeStampMilSeconds() {
  return Clock::Instance().UnixMs();
}

local_seconds NowTimeStamp() {
  return ConvertDateTimeLong(DateTime::Now());
}

local_seconds ConvertDateTimeLong(DateTime time) {
  return local_seconds(std::chrono::seconds((time.ticks - LocalEpoch()) / engine::kTicksPerSecond));
}

DateTime GetDateTime(local_seconds stamp) {
  return {LocalEpoch() + stamp.time_since_epoch().count() * engine::kTicksPerSecond};
}

local_seconds ToLocal(int64_t unixSeconds) {
  return ConvertDateTimeLong({Clock::Instance().LocalTicksAt(unixSeconds * 1000)});
}

local_seconds GetTimestamp(std::string_view day) {
  const std::vector<std::string> parts = engine::Split(day, '/');
  if (parts.size() >= 3) {
    const DateTime::Calendar asked{.year = engine::Parse<int>(parts[0]),
                                   .month = engine::Parse<int>(parts[1]),
                                   .day = engine::Parse<int>(parts[2])};
    const DateTime midnight = DateTime::Of(asked);
    const DateTime::Calendar made = midnight.ToCalendar();
    if (made.month == asked.month && made.day == asked.day) return ConvertDateTimeLong(midnight);
  }
  throw std::invalid_argument('"' + std::string(day) + "\" is not a day such as 2024/1/31");
}

int64_t SecondsSinceSetBack(int64_t ahead) {
  constexpr auto kSince = "clockBehindSince", kUntil = "clockBehindUntil";
  engine::Preferences& preferences = engine::Preferences::Instance();
  const int64_t now = GetTimeStampSeconds();
  const auto read = [&](const char* name) { return engine::ParseOr(preferences.GetString(name), int64_t{0}); };
  const auto write = [&](const char* name, int64_t stamp) { preferences.SetString(name, engine::ToText(stamp)); };
  int64_t since = read(kSince);
  const int64_t until = read(kUntil);
  if (since != 0 && now >= until) {  // the clock is right again
    preferences.Remove(kSince);
    preferences.Remove(kUntil);
    since = 0;
  }
  if (ahead <= 0) return 0;
  if (since == 0 || since > now) write(kSince, since = now);
  if (now + ahead > until) write(kUntil, now + ahead);
  return now - since;
}

int64_t TimeLeft(int64_t& start, int64_t length, int64_t now) {
  return std::max<int64_t>(length - TimePassed(start, now), 0);
}

int64_t TimeLeft(const int64_t& start, int64_t length, int64_t now) {
  int64_t copy = start;
  return TimeLeft(copy, length, now);
}

int64_t TimeLeftSince(int64_t start, int64_t length, int64_t now) {
  return std::max<int64_t>(length - TimePassedSince(start, now), 0);
}

int64_t TimePassedSince(int64_t start, int64_t now) {
  const int64_t sinceSetBack = SecondsSinceSetBack(start - now);
  return start <= now ? now - std::max<int64_t>(start, 0) : sinceSetBack;
}

int64_t TimePassed(int64_t& start, int64_t now) {
  start = std::clamp<int64_t>(start, 0, now);
  return now - start;
}

bool IsNewDay(DateTime since, DateTime now) {
  return !IsSameDay(since, now) && !IsSameDay(since, now.AddDays(1));
}

bool IsNewDay(int64_t since) {
  return IsNewDay(DateTime{Clock::Instance().LocalTicksAt(since * 1000)});
}

bool IsSameDay(local_seconds a, local_seconds b) {
  return IsSameDay(GetDateTime(a), GetDateTime(b));
}

int DateDiff(local_seconds start, local_seconds end) {
  return static_cast<int>((GetDateTime(end).Date().ticks - GetDateTime(start).Date().ticks) / kTicksPerDay);
}

int DaysSince(int64_t unixSeconds) {
  const engine::DateTime then{engine::Clock::Instance().LocalTicksAt(unixSeconds * 1000)};
  return static_cast<int>((GetToday().ticks - then.Date().ticks) / kTicksPerDay);
}

int GetDayOfWeek() {
  constexpr int kFirstDay = 1;  // 0001-01-01 was a Monday
  return static_cast<int>((GetToday().ticks / kTicksPerDay + kFirstDay) % 7);
}

bool IsWeekEnd() {
  constexpr int kSunday = 0, kSaturday = 6;
  const int day = GetDayOfWeek();
  return day == kSunday || day == kSaturday;
}

int GetTimeDisZero(int daysLater) {
  const Clock& clock = Clock::Instance();
  return static_cast<int>((clock.UnixMsAt(GetToday().AddDays(1 + daysLater).ticks) - clock.UnixMs()) / 1000);
}

std::string GetTimeFormatDisZero() {
  return TimeFormat(GetTimeDisZero(), TimeFormatType::HH_MM_SS, "{0}:{1}:{2}", true);
}

std::string TimeFormat(int totalSeconds, TimeFormatType type, std::string_view places, bool fillZero) {
  constexpr int kRoundsUp = 31 * MinuteSeconds;
  const int days = totalSeconds / DaySeconds, hours = totalSeconds / HourSeconds, hour = hours - 24 * days;
  const int rest = totalSeconds % HourSeconds, minute = rest / MinuteSeconds, second = rest % MinuteSeconds;
  const int more = rest >= kRoundsUp ? 1 : 0;
  const auto text = [fillZero](int part) { return (fillZero && part <= 9 ? "0" : "") + engine::ToText(part); };
  switch (type) {
    case TimeFormatType::DD_HH_MM_SS:
      return Format(places, text(days), text(hour), text(minute), text(second));
    case TimeFormatType::HH_MM_SS:
      return Format(places, text(hours), text(minute), text(second));
    case TimeFormatType::MM_SS:
      return Format(places, text(60 * hours + minute), text(second));
    case TimeFormatType::DD_HH:
      return Format(places, text(days), text(hour + more));
    case TimeFormatType::MM:
      return Format(places, text(60 * hours + minute));
    case TimeFormatType::HH:
      return Format(places, hours + more);
  }
  return "format error";
}

std::string SecondToHourMinSec(int64_t seconds) {
  const int64_t hours = seconds / HourSeconds % 24, minutes = seconds / 60 % 60;
  return hours > 0 ? Format("{0:00}:{1:00}:{2:00}", hours, minutes, seconds % 60)
                   : Format("{0:00}:{1:00}", minutes, seconds % 60);
}

std::string FormatActivityTime(int64_t seconds) {
  const int64_t hours = seconds / HourSeconds, minutes = seconds / MinuteSeconds;
  if (hours >= 24) return Span(260001, "{0}d {1}h", hours / 24, hours % 24);
  if (hours >= 1) return Span(260002, "{0}h {1}m", hours, minutes % 60);
  return Span(260003, "{0}m {1}s", minutes, seconds % 60);
}

std::string DurationText(int64_t seconds) {
  const int64_t hours = seconds / HourSeconds, minutes = seconds % HourSeconds / MinuteSeconds;
  if (hours == 0) return Span(260004, "{0} min", minutes, 0);
  return minutes == 0 ? Span(260005, "{0} h", hours, 0) : Span(260006, "{0} h {1} min", hours, minutes);
}

std::string DateTimeToString(DateTime time) {
  const DateTime::Calendar at = time.ToCalendar();
  return Format("{0}/{1}/{2} {3}:{4:00}:{5:00} {6}", at.month, at.day, at.year, (at.hour + 11) % 12 + 1, at.minute,
                at.second, at.hour < 12 ? "AM" : "PM");
}

}  // namespace game::TimeUtils
