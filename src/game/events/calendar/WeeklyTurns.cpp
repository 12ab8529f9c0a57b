#include "game/events/calendar/WeeklyTurns.h"

#include <iterator>

#include "engine/base/text/Format.h"

namespace game {
namespace {

constexpr int64_t kTicksOfDay = 86400 * engine::kTicksPerSecond;
constexpr engine::DateTime kFirstWeek{engine::kTicksOfUnixEpoch};

std::string DateText(engine::DateTime day) {
  const auto date = day.ToCalendar();
  return engine::Format("{0}/{1}/{2}", date.year, date.month, date.day);
}

}  // namespace

ActivityProcessCfg WeeklyTurns(engine::DateTime day) {
  constexpr struct {
    const char* name;
    int mergeLevel;
  } kInTurns[] = {{ActivityConst::ActivityCatFeed, 6},
                  {ActivityConst::ActivitySki, 8},
                  {ActivityConst::ActivityCoinMatch, 7},
                  {ActivityConst::ActivitySpring, 10}};
  constexpr int kTurns = std::size(kInTurns);
  // Weeks count from the first day of 1970, a Thursday, so each begins the day before an event.
  constexpr int kDaysOfWeek = 7, kFirstDay = 1, kLastDay = 5, kDayInMinutes = 1440;

  const int today = static_cast<int>((day.ticks - kFirstWeek.ticks) / kTicksOfDay);
  ActivityProcessCfg calendar;
  for (int turn = 0; turn < kTurns; ++turn) {
    int week = today / kDaysOfWeek;
    while (week % kTurns != turn || today >= week * kDaysOfWeek + kLastDay) ++week;
    calendar.ActivityList.push_back({.Id = kTurns * week + turn + 1,
                                     .Name = kInTurns[turn].name,
                                     .Mode = ActivityMode::DateRange,
                                     .Params = DateText(kFirstWeek.AddDays(week * kDaysOfWeek + kFirstDay)) + "-" +
                                               DateText(kFirstWeek.AddDays(week * kDaysOfWeek + kLastDay)),
                                     .ForecastMins = kDayInMinutes,
                                     .CaseLevel = kInTurns[turn].mergeLevel});
  }
  return calendar;
}

}  // namespace game
