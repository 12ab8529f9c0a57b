#include "game/core/utils/TimeUtils.h"

#include <algorithm>
#include <array>
#include <cstdio>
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
DateTime LocalEpoch() {
  return Clock::Instance().LocalAt(engine::UnixTime());
}

// Formats a time span in the player's language, or with `written` if no language is loaded.
std::string Span(int key, const char* written, int64_t larger, int64_t smaller) {
  const auto& textOf = engine::TextSource::Instance().textOf;
  const std::string text = textOf ? textOf(key) : "";
  return Format(text.empty() ? written : text, larger, smaller);
}

}  // namespace

sys_seconds GetTimeStampSeconds() {
  return std::chrono::round<std::chrono::seconds>(Clock::Instance().UnixMs());
}

double GetTimeStamp_Double() {
  return std::chrono::duration<double>(Clock::Instance().UnixMs().time_since_epoch()).count();
}

engine::UnixTime GetTimeStampMilSeconds() {
  return Clock::Instance().UnixMs();
}

int64_t SecondsSince(sys_seconds moment) {
  return (GetTimeStampSeconds() - moment).count();
}

sys_seconds ToUnix(DateTime time) {
  return std::chrono::floor<std::chrono::seconds>(Clock::Instance().UnixMsAt(time));
}

local_seconds NowTimeStamp() {
  return ConvertDateTimeLong(DateTime::Now());
}

local_seconds ConvertDateTimeLong(DateTime time) {
  return local_seconds(std::chrono::seconds((time.ticks - LocalEpoch().ticks) / engine::kTicksPerSecond));
}

DateTime GetDateTime(local_seconds stamp) {
  return {LocalEpoch().ticks + stamp.time_since_epoch().count() * engine::kTicksPerSecond};
}

local_seconds ToLocal(sys_seconds moment) {
  return ConvertDateTimeLong(Clock::Instance().LocalAt(moment));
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
  const sys_seconds now = GetTimeStampSeconds(), end = now + std::chrono::seconds(ahead);
  const auto read = [&](const char* name) { return engine::ParseOr(preferences.GetString(name), sys_seconds()); };
  const auto write = [&](const char* name, sys_seconds stamp) { preferences.SetString(name, engine::ToText(stamp)); };
  sys_seconds since = read(kSince);
  const sys_seconds until = read(kUntil);
  if (since != kNever && now >= until) {  // the clock is right again
    preferences.Remove(kSince);
    preferences.Remove(kUntil);
    since = kNever;
  }
  if (ahead <= 0) return 0;
  if (since == kNever || since > now) write(kSince, since = now);
  if (end > until) write(kUntil, end);
  return (now - since).count();
}

bool IsNewDay(DateTime since, DateTime now) {
  return !IsSameDay(since, now);
}

bool IsNewDay(sys_seconds since) {
  return IsNewDay(Clock::Instance().LocalAt(since));
}

bool IsSameDay(local_seconds a, local_seconds b) {
  return IsSameDay(GetDateTime(a), GetDateTime(b));
}

int DateDiff(local_seconds start, local_seconds end) {
  return static_cast<int>((GetDateTime(end).Date().ticks - GetDateTime(start).Date().ticks) / kTicksPerDay);
}

int DaysSince(sys_seconds moment) {
  return static_cast<int>((GetToday().ticks - Clock::Instance().LocalAt(moment).Date().ticks) / kTicksPerDay);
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
  const auto left = clock.UnixMsAt(GetToday().AddDays(1 + daysLater)) - clock.UnixMs();
  return static_cast<int>(left.count() / 1000);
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
  if (hours >= 24) return Format("{0}d {1}h", hours / 24, hours % 24);
  if (hours >= 1) return Format("{0}h {1}m", hours, minutes % 60);
  return Format("{0}m {1}s", minutes, seconds % 60);
}

std::string DurationText(int64_t seconds) {
  const int64_t hours = seconds / HourSeconds, minutes = seconds % HourSeconds / MinuteSeconds;
  if (hours == 0) return Span(260004, "{0}min", minutes, 0);
  return minutes == 0 ? Span(260005, "{0}h", hours, 0) : Span(260006, "{0}h{1}min", hours, minutes);
}

std::string DateTimeToString(DateTime time) {
  const DateTime::Calendar at = time.ToCalendar();
  return Format("{0}/{1}/{2} {3}:{4:00}:{5:00} {6}", at.month, at.day, at.year, (at.hour + 11) % 12 + 1, at.minute,
                at.second, at.hour < 12 ? "AM" : "PM");
}

std::optional<DateTime> StringToDateTime(const std::string& text) {
  int month = 0, day = 0, year = 0, hour = 0, minute = 0, second = 0;
  char half = 0;
  const int parts =
      std::sscanf(text.c_str(), "%2d/%2d/%4d %2d:%2d:%2d %cM", &month, &day, &year, &hour, &minute, &second, &half);
  constexpr int kAll = 7;
  if (parts != kAll) return DateTime::TryParse(text);
  const int ofDay = hour % 12 + (half == 'P' ? 12 : 0);
  return DateTime::TryParse(
      Format("{0:0000}-{1:00}-{2:00}T{3:00}:{4:00}:{5:00}", year, month, day, ofDay, minute, second));
}

}  // namespace game::TimeUtils
