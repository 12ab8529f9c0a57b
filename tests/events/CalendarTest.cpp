#include "engine/base/text/Json.h"
#include "engine/store/Settings.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/calendar/WeeklyTurns.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

using Phase = ActivityProcess::Phase;

sys_seconds At(const char* time) {
  return TimeUtils::ToUnix(*engine::DateTime::TryParse(time));
}

// An event that only records its callbacks.
struct Fair : ActivityOwner {
  const char* ActivityName() const override { return name; }
  sys_seconds GetStartTimeStamp() const override { return started; }
  int GetRunId() const override { return run; }
  bool IsForThisPlayer() const override { return isForThisPlayer; }
  void Forecast() override { calls += "announced "; }
  void Start(int id) override {
    if (started == TimeUtils::kNever) calls += "begins ", started = TimeUtils::GetTimeStampSeconds(), run = id;
  }
  void End() override {
    if (started != TimeUtils::kNever) calls += "ends ", started = TimeUtils::kNever, run = 0;
  }
  const char* name = "Fair";
  sys_seconds started;
  int run = 0;
  bool isForThisPlayer = true;
  std::string calls;
};

class CalendarTest : public PlayerTest {
 protected:
  CalendarTest() : PlayerTest([] { ProxyManager::Instance().Register<ActivityCenterProxy>(); }) {}

  void Deliver(const std::string& entries) {
    WriteContent("remote.json",
                 engine::ToJson(engine::Json{
                     {"parameters", {{"activity_control_config", "{\"ActivityList\":[" + entries + "]}"}}}}));
  }
  // Starts the game at this time and checks the calendar.
  std::string CheckAt(const char* time) {
    fair_.calls.clear();
    engine::Clock::Instance().SetUnixMs(At(time));
    ActivityManager::DestroyInstance();
    Step();
    ActivityManager::Instance().Init({&fair_});
    EXPECT_EQ(fair_.calls, "") << "nothing happens before the first check";
    ActivityManager::Instance().UpdateProcess();
    return fair_.calls;
  }

  Fair fair_;
};

TEST_F(CalendarTest, EntriesComputeTheirPhaseAndTimeLeft) {
  constexpr auto kRange = "2025/5/16-2025/5/20", kWindow = "2025/5/16-2025/5/20,1440";
  constexpr auto kNone = "";
  const struct {
    ActivityMode mode;
    const char *params, *began, *now;
    Phase phase;
    int64_t left;
  } cases[] = {
      {ActivityMode::DateRange, kRange, kNone, "2025-05-15 00:00", Phase::Inactive, 0},
      {ActivityMode::DateRange, kRange, kNone, "2025-05-15 00:00:01", Phase::Announced, 86399},
      {ActivityMode::DateRange, kRange, kNone, "2025-05-16 00:00", Phase::Announced, 0},
      {ActivityMode::DateRange, kRange, kNone, "2025-05-16 00:00:01", Phase::Running, 4 * 86400 - 1},
      {ActivityMode::DateRange, kRange, "2025-05-17 00:00", "2025-05-20 00:00", Phase::Running, 0},
      {ActivityMode::DateRange, kRange, "2025-05-17 00:00", "2025-05-20 00:00:01", Phase::Inactive, 0},
      {ActivityMode::DateRange, kRange, "2025-05-17 00:00", "2025-05-15 12:00", Phase::Inactive, 0},
      {ActivityMode::DateRange, kRange, "2025-05-15 07:00", "2025-05-15 08:00", Phase::Running, 4 * 86400 + 57600},
      {ActivityMode::DateRange, kRange, "2025-04-17 00:00", "2025-05-13 12:00", Phase::Inactive, 0},
      {ActivityMode::DateWindow, kWindow, "2025-05-19 12:00", "2025-05-20 11:00", Phase::Running, 3600},
      {ActivityMode::DateWindow, kWindow, kNone, "2025-05-20 11:00", Phase::Inactive, 0},
      {ActivityMode::DateWindow, "2025/5/16-2025/5/20,soon", "2025-05-16 00:00", "2025-05-18 00:00", Phase::Running,
       86400},
      {ActivityMode::DateWindow, kRange, kNone, "2025-05-17 00:00", Phase::Inactive, 0},
      {ActivityMode::DateRange, "2025/5/16-2025/5/32", kNone, "2025-05-17 00:00", Phase::Inactive, 0},
      {ActivityMode::TimeDuration, "60", "2025-05-17 00:00", "2025-05-17 13:00", Phase::Running, 11 * 3600},
      {ActivityMode::TimeDuration, "60", "2025-05-17 00:00", "2025-05-18 00:01", Phase::Inactive, 0},
      {ActivityMode::TimeDuration, "60", "2025-05-17 00:00", "2025-05-16 23:00", Phase::Inactive, 0},
      {ActivityMode::TimeDuration, "", kNone, "2025-05-17 00:00", Phase::Inactive, 0},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(std::string(one.params) + " at " + one.now);
    const ActivityProcess process({.Name = "Fair", .Mode = one.mode, .Params = one.params, .ForecastMins = 1440});
    const sys_seconds began = *one.began ? At(one.began) : TimeUtils::kNever;
    EXPECT_EQ(process.PhaseAt(At(one.now), began), one.phase);
    EXPECT_EQ(process.SecondsLeft(At(one.now), began), one.left);
  }
}

TEST_F(CalendarTest, StartsEventsOnceForEligiblePlayers) {
  Deliver(R"({"Id": 8, "Name": "Fair", "Mode": 2, "Params": "2025/5/16-2025/5/20", "ForecastMins": 60, "CaseLevel": 3},
             {"Id": 6, "Name": "Fair", "Mode": 4, "Params": "2025/1/1-2025/12/31"},
             {"Id": 9, "Name": "Fair", "Mode": 2, "Params": "2025/1/1-2025/12/31"},
             {"Id": 7, "Name": "Fair", "Enable": false})");
  EXPECT_EQ(CheckAt("2025-05-17 12:00"), "") << "the player's level is too low";
  User().SetMergeLevel(3);
  fair_.isForThisPlayer = false;
  EXPECT_EQ(CheckAt("2025-05-17 12:00"), "");
  fair_.isForThisPlayer = true;
  EXPECT_EQ(CheckAt("2025-05-15 23:30"), "announced ");
  EXPECT_EQ(CheckAt("2025-05-17 12:00"), "begins ");
  EXPECT_EQ(fair_.run, 8);
  EXPECT_EQ(CheckAt("2025-05-18 12:00"), "");
  EXPECT_EQ(CheckAt("2025-05-15 12:00"), "ends ") << "the clock was set back";
  EXPECT_EQ(CheckAt("2025-05-17 12:00"), "begins ");
  EXPECT_FALSE(ProxyManager::Get<ActivityCenterProxy>()->HasFinishedActivity(9));
}

TEST_F(CalendarTest, EndsRunsMissingFromTheCalendar) {
  for (const char* calendar : {R"({"Id": 12, "Name": "Fair", "Mode": 2, "Params": "2025/5/16-2025/6/17"})", ""}) {
    Deliver(calendar);
    Restart();
    fair_.run = 8;
    fair_.started = At("2025-05-16 00:00");
    EXPECT_EQ(CheckAt("2025-05-21 12:00"), "ends ") << calendar;
    const auto& ended = *ProxyManager::Get<ActivityCenterProxy>();
    EXPECT_TRUE(ended.HasFinishedActivity(8));
    EXPECT_FALSE(ended.HasFinishedActivity(12)) << "this run has not begun yet";
  }
}

TEST_F(CalendarTest, KeepsTheCalendarUntilAValidOneArrives) {
  Deliver(R"({"Id": 8, "Name": "Fair", "Mode": 1, "Params": "60"})");
  EXPECT_EQ(CheckAt("2025-05-16 12:00"), "begins ");
  WriteContent("remote.json", R"({"parameters": {"activity_control_config": "null"}})");
  Restart();
  EXPECT_EQ(CheckAt("2025-05-16 12:30"), "");
  WriteContent("remote.json", R"({"parameters": {"activity_control_config": "{\"ActivityList\":"}})");
  Restart();
  complaints_.clear();
  EXPECT_EQ(CheckAt("2025-05-16 12:30"), "");
  EXPECT_THAT(complaints_, testing::ElementsAre(testing::HasSubstr("ActivityCfg parsing fail!")));
}

TEST_F(CalendarTest, EventsRotateWeeklyWithoutADeliveredCalendar) {
  const auto run = [](const char* day, const std::string& name) -> std::string {
    for (const ActivityProcessData& one : WeeklyTurns(*engine::DateTime::TryParse(day)).ActivityList) {
      if (one.Name == name) return engine::ToText(one.Id) + " " + one.Params;
    }
    return "";
  };
  EXPECT_EQ(run("2025-05-01", "ActivitySpring"), "11552 2025/5/2-2025/5/6") << "the day before it begins";
  EXPECT_EQ(run("2025-05-05", "ActivitySpring"), "11552 2025/5/2-2025/5/6") << "its last day";
  EXPECT_EQ(run("2025-05-06", "ActivitySpring"), "11568 2025/5/30-2025/6/3");
  EXPECT_EQ(run("2025-05-01", "ActivityCatFeed"), "11553 2025/5/9-2025/5/13");
}

TEST_F(CalendarTest, SuccessiveRunsStartWithoutARestart) {
  User().SetMergeLevel(20);
  fair_.name = "ActivitySki";
  CheckAt("2025-05-01 12:00");
  for (int day = 0; day < 16 * 7; ++day) {
    engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMs() + std::chrono::days(1));
    ActivityManager::Instance().UpdateProcess();
  }
  EXPECT_THAT(fair_.calls, testing::StartsWith("announced begins ends announced begins ends "));
}

}  // namespace
}  // namespace game
