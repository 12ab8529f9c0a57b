#include <gtest/gtest.h>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Numbers.h"
#include "game/core/services/CountDownHelper.h"
#include "game/core/utils/DailyCounter.h"
#include "game/core/utils/TimeUtils.h"
#include "support/TimeZone.h"

namespace game {
namespace {

using engine::DateTime;
using Type = TimeUtils::TimeFormatType;

class TimeTest : public testing::Test {
 protected:
  TimeTest() { clock_.AdvanceOnlyInSteps(); }
  ~TimeTest() override { engine::EndRun(); }
  static DateTime At(const char* text) { return *DateTime::TryParse(text); }
  void SetNow(const char* text) { clock_.SetUnixMs(clock_.UnixMsAt(At(text))); }

  TimeZone zone_;
  engine::Clock& clock_ = engine::Clock::Instance();
};

TEST_F(TimeTest, ANewDayIsAnyOtherDate) {
  SetNow("2024-05-02 23:40");
  const std::pair<const char*, bool> days[] = {{"2024-05-01 23:59", true},
                                               {"2024-05-02 00:00", false},
                                               {"2024-05-03 00:20", true},
                                               {"2024-05-04 00:00", true},
                                               {"0001-01-01 00:00", true}};
  for (const auto& [since, isNew] : days) {
    EXPECT_EQ(TimeUtils::IsNewDay(At(since)), isNew) << since;
    EXPECT_EQ(TimeUtils::IsNewDay(TimeUtils::ToUnix(At(since))), isNew) << since;
  }
}

TEST_F(TimeTest, LocalTimestampsIncludeDaylightSaving) {
  const auto ahead = [] {
    return engine::NumberOf(TimeUtils::NowTimeStamp()) - engine::NumberOf(TimeUtils::GetTimeStampSeconds());
  };
  SetNow("2024-01-31 12:00:00.9");
  EXPECT_EQ(ahead(), -1) << "one value is cut off, the other rounded";
  SetNow("2024-07-31 12:00");
  EXPECT_EQ(ahead(), 3600);
  EXPECT_EQ(TimeUtils::GetDateTime(TimeUtils::NowTimeStamp()), DateTime::Now());
  EXPECT_EQ(TimeUtils::GetDateTime(TimeUtils::GetTimestamp("2024/7/1")), At("2024-07-01"));
  EXPECT_THROW(TimeUtils::GetTimestamp("2024/7"), std::invalid_argument);
  EXPECT_THROW(TimeUtils::GetTimestamp("2024/7/x"), std::invalid_argument);
}

TEST_F(TimeTest, DaysChangeAtMidnight) {
  const auto stamp = [](const char* text) { return TimeUtils::ConvertDateTimeLong(At(text)); };
  EXPECT_EQ(TimeUtils::DateDiff(stamp("2024-05-01 23:59:30"), stamp("2024-05-02 00:00:30")), 1);
  EXPECT_EQ(TimeUtils::DateDiff(stamp("2024-05-01 23:00"), stamp("2024-05-01 00:00")), 0);
  EXPECT_EQ(TimeUtils::DateDiff(stamp("2024-05-03 00:00"), stamp("2024-05-01 23:59")), -2);
  EXPECT_FALSE(TimeUtils::IsSameDay(stamp("2024-05-01 23:59:59"), stamp("2024-05-02 00:00")));
  SetNow("2024-05-04 18:00:53");
  EXPECT_TRUE(TimeUtils::IsWeekEnd());
  EXPECT_EQ(TimeUtils::GetTimeFormatDisZero(), "05:59:07");
  SetNow("2024-05-05 23:59:59.5");
  EXPECT_EQ(TimeUtils::GetDayOfWeek(), 0);
  EXPECT_EQ(TimeUtils::GetTimeFormatDisZero(), "00:00:00");
  SetNow("2024-05-06 00:00");
  EXPECT_FALSE(TimeUtils::IsWeekEnd());
}

TEST_F(TimeTest, TimeToMidnightAccountsForDaylightSaving) {
  constexpr auto kChile =
      "<-04>4<-03>,M9.1.6/24,M4.1.6/24";  // the clock changes at midnight, so that 0:00 is missing or 11 pm comes twice
  const struct {
    const char *zone, *now, *left;
  } nights[] = {{TimeZone::kEurope, "2024-03-31 00:30", "22:30:00"},
                {TimeZone::kEurope, "2024-10-27 00:30", "24:30:00"},
                {kChile, "2024-09-07 22:30", "01:30:00"},
                {kChile, "2024-04-06 22:30", "02:30:00"}};
  for (const auto& [zone, now, left] : nights) {
    zone_.Set(zone);
    SetNow(now);
    EXPECT_EQ(TimeUtils::GetTimeFormatDisZero(), left) << now;
  }
}

TEST_F(TimeTest, ASavedCountdownGoesOnWhileTheGameIsClosed) {
  const struct { int64_t away, left; } visits[] = {{60, 40}, {10, 30}, {50, 0}, {-500, 100}};
  SetNow("2024-05-04 18:00");
  CountDownHelper("since", "length").SetCurrentCd(100);
  for (const auto& visit : visits) {
    clock_.SetUnixMs(clock_.UnixMs() + std::chrono::seconds(visit.away));
    EXPECT_EQ(CountDownHelper("since", "length").CurrentCd(), visit.left) << visit.away;
  }
  EXPECT_EQ(CountDownHelper("other", "one").CurrentCd(), 0);
}

TEST_F(TimeTest, TimeLeftNeverExceedsTheDuration) {
  SetNow("2024-05-01 12:00");
  const sys_seconds now = TimeUtils::GetTimeStampSeconds();
  const std::chrono::seconds year = std::chrono::days(365), second(1);
  const struct {
    sys_seconds start;
    int64_t left;
  } cases[] = {{now, 100},       {now - 30 * second, 70}, {now - 100 * second, 0},
               {now - year, 0},  {TimeUtils::kNever, 0},  {sys_seconds(-year), 0},
               {now + year, 100}};
  for (const auto& [start, left] : cases) EXPECT_EQ(TimeUtils::TimeLeft(start, 100), left) << (start - now).count();
  const sys_seconds corrected = TimeUtils::Corrected(now + year);
  SetNow("2024-05-01 12:00:40");
  EXPECT_EQ(TimeUtils::TimeLeft(corrected, 100), 60) << "from the moment at which the clock was corrected";
}

TEST_F(TimeTest, TimeLeftSurvivesATemporarilyWrongClock) {
  SetNow("2024-05-04 18:00");
  const sys_seconds start = TimeUtils::GetTimeStampSeconds();
  const struct {
    const char* now;
    int64_t left;
  } looks[] = {{"2024-05-04 18:00:10", 90}, {"2025-05-04 18:00", 0},     {"2024-05-04 18:00:20", 80},
               {"2023-05-04 18:00", 100},   {"2023-05-04 18:00:40", 60}, {"2024-05-04 18:00:30", 70},
               {"2023-05-04 18:00:50", 100}};
  for (const auto& [now, left] : looks) {
    SetNow(now);
    EXPECT_EQ(TimeUtils::TimeLeftSince(start, 100), left) << now;
  }
}

TEST_F(TimeTest, FormatsDurationsAndDates) {
  const struct {
    int seconds;
    Type type;
    const char* places;
    bool fillZero;
    const char* text;
  } cases[] = {
      {3661, Type::HH_MM_SS, "{0}:{1}:{2}", true, "01:01:01"},
      {36000, Type::HH_MM_SS, "{0}:{1}:{2}", true, "10:00:00"},
      {90061, Type::DD_HH_MM_SS, "{0}:{1}:{2}:{3}", true, "01:01:01:01"},
      {90061, Type::DD_HH_MM_SS, "{0}:{1}:{2}:{3}", false, "1:1:1:1"},
      {5400, Type::DD_HH, "{0}:{1}", true, "00:01"},
      {5460, Type::DD_HH, "{0}:{1}", true, "00:02"},
      {84660, Type::DD_HH, "{0}:{1}", true, "00:24"},
      {125, Type::MM_SS, "{0}:{1}", true, "02:05"},
      {3725, Type::MM_SS, "{0}:{1}", false, "62:5"},
  };
  for (const auto& [seconds, type, places, fillZero, text] : cases) {
    EXPECT_EQ(TimeUtils::TimeFormat(seconds, type, places, fillZero), text);
  }
  const std::pair<int64_t, const char*> spans[] = {
      {86400, "1d 0h"}, {90000, "1d 1h"}, {86399, "23h 59m"}, {3600, "1h 0m"}, {59, "0m 59s"}};
  for (const auto& [seconds, text] : spans) EXPECT_EQ(TimeUtils::FormatActivityTime(seconds), text);
  const std::pair<int64_t, const char*> lengths[] = {{1800, "30min"}, {7200, "2h"}, {5400, "1h30min"}};
  for (const auto& [seconds, text] : lengths) EXPECT_EQ(TimeUtils::DurationText(seconds), text);
  const std::pair<const char*, const char*> dates[] = {{"2024-01-05 15:04:05", "1/5/2024 3:04:05 PM"},
                                                       {"2024-12-15 00:00", "12/15/2024 12:00:00 AM"}};
  for (const auto& [date, text] : dates) {
    EXPECT_EQ(TimeUtils::DateTimeToString(At(date)), text);
    EXPECT_EQ(TimeUtils::StringToDateTime(text), At(date));
    EXPECT_EQ(TimeUtils::StringToDateTime(date), At(date));
  }
  for (const char* text : {"", "13/5/2024 3:04:05 PM", "1/5/2024"}) EXPECT_FALSE(TimeUtils::StringToDateTime(text));
}

TEST_F(TimeTest, DailyCountersResetAtMidnight) {
  SetNow("2024-05-01 23:00");
  DailyCounter shown("Shown"), opened("Opened", true);
  EXPECT_EQ(shown.Count(), 0);
  EXPECT_EQ(opened.Count(), DailyCounter::kFirstDayBaseCount) << "the first day is full from the start";
  for (DailyCounter* counter : {&shown, &opened}) counter->Add();
  EXPECT_EQ(shown.Count(), 1);
  EXPECT_EQ(opened.Count(), DailyCounter::kFirstDayBaseCount + 1);
  SetNow("2024-05-02 00:00");
  for (DailyCounter* counter : {&shown, &opened}) {
    EXPECT_EQ(counter->Count(), 0);
    counter->Add();
    EXPECT_EQ(counter->Count(), 1);
  }
}

TEST_F(TimeTest, ClockTextOmitsZeroHours) {
  const std::pair<int64_t, const char*> cases[] = {{5, "00:05"}, {65, "01:05"}, {3600, "01:00:00"}, {3725, "01:02:05"}};
  for (const auto& [seconds, text] : cases) EXPECT_EQ(TimeUtils::SecondToHourMinSec(seconds), text);
}

}  // namespace
}  // namespace game
