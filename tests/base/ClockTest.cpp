/*
 * Checks that the clock finds the right offset from UTC in winter and summer, and that in stepped
 * mode time moves only through BeginStep. The tests share the one Clock instance, so the fixture
 * calls EndRun after each of them.
 */
#include <gtest/gtest.h>

#include "engine/base/run/Clock.h"
#include "engine/base/run/DateTime.h"
#include "support/TimeZone.h"

namespace engine {
namespace {

using std::chrono::milliseconds;

class ClockTest : public testing::Test {
 protected:
  ~ClockTest() override { EndRun(); }

  TimeZone zone_;
  Clock& clock_ = Clock::Instance();
};

TEST_F(ClockTest, AppliesDaylightSavingTime) {
  const UnixTime winter = std::chrono::sys_days(std::chrono::year(2024) / 1 / 1),
                 summer = std::chrono::sys_days(std::chrono::year(2024) / 7 / 1);
  EXPECT_EQ(clock_.ZoneOffset(winter), 3600);
  EXPECT_EQ(clock_.ZoneOffset(summer), 7200);
  EXPECT_EQ(clock_.LocalAt(summer + milliseconds(5)).ToIso(), "2024-07-01T02:00:00.005");
  // An instant before 1970 has to round down, not towards zero: -1 ms plus the winter offset of
  // 3600 s is 00:59:59.999.
  EXPECT_EQ(clock_.LocalAt(UnixTime(milliseconds(-1))).ToIso(), "1970-01-01T00:59:59.999");
}

TEST_F(ClockTest, AdvancesOnlyInSteps) {
  clock_.AdvanceOnlyInSteps();
  const UnixTime start(milliseconds(1'000'000));
  clock_.SetUnixMs(start);
  clock_.SetTimeScale(20);
  EXPECT_EQ(clock_.UnixMs(), start);
  // 55 steps add up to one real second. The scale of 20 stretches only the game time, to 20
  // seconds.
  for (int i = 0; i < 55; ++i) clock_.BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
  EXPECT_EQ(clock_.UnixMs(), start + milliseconds(1000));
  EXPECT_NEAR(clock_.RealTime(), 1, 1e-9);
  EXPECT_NEAR(clock_.GameTime(), 20, 1e-9);
  EXPECT_EQ(clock_.Frame(), 55);
}

}  // namespace
}  // namespace engine
