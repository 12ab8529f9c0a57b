#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/run/DateTime.h"

/// Timestamps, days and countdown texts. Days begin at local midnight.
///
/// There are two kinds of timestamps in whole seconds, which must never be mixed: Unix timestamps, and local ones,
/// which daylight saving time shifts.
namespace game::TimeUtils {

constexpr int DaySeconds = 86400, HourSeconds = 3600, MinuteSeconds = 60;

// Unix time
int64_t GetTimeStampSeconds();
int64_t GetTimeStampMilSeconds();

// Local timestamps
int64_t NowTimeStamp();
int64_t ConvertDateTimeLong(engine::DateTime time);
engine::DateTime GetDateTime(int64_t localStamp);
/// Returns what local clocks show at a Unix timestamp.
int64_t ToLocal(int64_t unixSeconds);
/// Returns the first second of a day such as "2024/1/31". Throws for any other text.
int64_t GetTimestamp(std::string_view day);

// Cooldowns and countdowns
//
// Save when something began and how long it lasts, never when it ends. Then nothing can last longer than its length,
// whatever happens to the clock: if the clock was set back and the start now lies in the future, the start becomes now.
//
//     TimeLeft(Model().DailyOffersTimestamp, 8 * HourSeconds)

/// Returns the seconds left, from `length` down to 0. Corrects a `start` in the future.
int64_t TimeLeft(int64_t& start, int64_t length, int64_t now = GetTimeStampSeconds());
int64_t TimePassed(int64_t& start, int64_t now = GetTimeStampSeconds());
/// For callers that can't change the start. It stays in the future until another caller corrects it.
int64_t TimeLeft(const int64_t& start, int64_t length, int64_t now = GetTimeStampSeconds());
/// For time that the player must not lose to a wrong clock. `start` is never changed, and counts again once the clock
/// is right; while it lies in the future, time is counted from when the clock was set back. Keep the start and the
/// length even after the time is over: the clock may just have been ahead.
int64_t TimeLeftSince(int64_t start, int64_t length, int64_t now = GetTimeStampSeconds());
int64_t TimePassedSince(int64_t start, int64_t now = GetTimeStampSeconds());

// Days
inline engine::DateTime GetToday() {
  return engine::DateTime::Now().Date();
}
inline bool IsSameDay(engine::DateTime a, engine::DateTime b) {
  return a.Date() == b.Date();
}
/// Whether something that happens once a day, and last happened at `since`, may happen again. A flight west can turn
/// the date back to yesterday; that doesn't count as a new day.
bool IsNewDay(engine::DateTime since, engine::DateTime now = engine::DateTime::Now());
/// Takes a Unix timestamp.
bool IsNewDay(int64_t since);
/// Compares two local timestamps.
bool IsSameDay(int64_t a, int64_t b);
/// Number of midnights between two local timestamps; negative if `end` is earlier.
int DateDiff(int64_t start, int64_t end);
/// Number of midnights since a Unix timestamp.
int DaysSince(int64_t unixSeconds);
/// 0 is Sunday.
int GetDayOfWeek();
bool IsWeekEnd();
/// Halloween is no longer part of the game.
constexpr bool HalloweenShowTime() {
  return false;
}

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
/// How long a reward lasts, such as "30 min", "2 h" or "1 h 30 min".
std::string DurationText(int64_t seconds);
/// "1/5/2024 3:04:05 PM".
std::string DateTimeToString(engine::DateTime time);

}  // namespace game::TimeUtils
