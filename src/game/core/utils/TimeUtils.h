#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/run/DateTime.h"

/// Moments, days and countdown texts. Days begin at local midnight.
///
/// There are two kinds of stamps in whole seconds, which must never be mixed: Unix seconds, and local stamps, which
/// summer time moves ahead of them.
namespace game::TimeUtils {

constexpr int DaySeconds = 86400, HourSeconds = 3600, MinuteSeconds = 60;

// Unix time
int64_t GetTimeStampSeconds();
int64_t GetTimeStampMilSeconds();

// Local stamps
int64_t NowTimeStamp();
int64_t ConvertDateTimeLong(engine::DateTime time);
engine::DateTime GetDateTime(int64_t localStamp);
/// Of the midnight that begins a day such as "2024/1/31"; throws for anything else.
int64_t GetTimestamp(std::string_view day);

// Rests, ends and countdowns
//
// Save when something began, and how long it lasts; never its end. Whatever the clock does, nothing then lasts longer
// than its length: a start that lies ahead, because the clock was set back since, becomes now.
//
//     TimeLeft(Model().DailyOffersTimestamp, 8 * HourSeconds)

/// From `length` down to 0.
int64_t TimeLeft(int64_t& start, int64_t length, int64_t now = GetTimeStampSeconds());
int64_t TimePassed(int64_t& start, int64_t now = GetTimeStampSeconds());
/// For those who may only look: the start stays ahead until somebody else asks.
int64_t TimeLeft(const int64_t& start, int64_t length, int64_t now = GetTimeStampSeconds());
/// For what is dear: a clock that is wrong for a moment takes none of it away. The start stays as it is, and counts
/// again once the clock is right; while it lies ahead, time runs from when the clock was set back. Keep the start and
/// the length also when it is over: that may have been a clock that was ahead.
int64_t TimeLeftSince(int64_t start, int64_t length, int64_t now = GetTimeStampSeconds());
int64_t TimePassedSince(int64_t start, int64_t now = GetTimeStampSeconds());

// Days
inline engine::DateTime GetToday() {
  return engine::DateTime::Now().Date();
}
inline bool IsSameDay(engine::DateTime a, engine::DateTime b) {
  return a.Date() == b.Date();
}
/// Whether what comes once a day may come again, after it came then. A flight west may bring yesterday back: that is no
/// new day.
bool IsNewDay(engine::DateTime since);
/// The same after a Unix second.
bool IsNewDay(int64_t since);
/// Of two local stamps.
bool IsSameDay(int64_t a, int64_t b);
/// Midnights between two local stamps; negative backwards.
int DateDiff(int64_t start, int64_t end);
/// Midnights since that Unix second.
int DaysSince(int64_t unixSeconds);
/// 0 is Sunday.
int GetDayOfWeek();
bool IsWeekEnd();
/// The game has no Halloween any more.
constexpr bool HalloweenShowTime() {
  return false;
}

/// Whole seconds until midnight, or until one so many days later. On two days of the year they are not 24 hours apart.
int GetTimeDisZero(int daysLater = 0);
/// The same as "05:59:07".
std::string GetTimeFormatDisZero();

// Texts
enum class TimeFormatType { DD_HH_MM_SS, HH_MM_SS, MM_SS, DD_HH, MM, HH };
/// Puts the parts of the type into the places of a text such as "{0}:{1}:{2}". Hours without minutes are rounded.
std::string TimeFormat(int totalSeconds, TimeFormatType type, std::string_view places, bool fillZero);
/// "05:12", or "01:05:12" from an hour on.
std::string SecondToHourMinSec(int64_t seconds);
/// What is left: "2d 5h", "5h 10m" or "10m 3s".
std::string FormatActivityTime(int64_t seconds);
/// How long something lasts that one gets: "30 min", "2 h" or "1 h 30 min".
std::string LengthText(int64_t seconds);
/// "1/5/2024 3:04:05 PM".
std::string DateTimeToString(engine::DateTime time);

}  // namespace game::TimeUtils
