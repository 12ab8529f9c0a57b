#include <gtest/gtest.h>

#include "engine/base/run/Clock.h"
#include "engine/base/run/DateTime.h"
#include "support/TimeZone.h"

namespace engine {
namespace {

class ClockTest : public testing::Test {
 protected:
  ~ClockTest() override { EndRun(); }

  TimeZone zone_;
  Clock& clock_ = Clock::Instance();
};

TEST_F(ClockTest, AppliesDaylightSavingTime) {
  const int64_t winter = 1704067200, summer = 1719792000;
  EXPECT_EQ(clock_.ZoneOffset(winter), 3600);
  EXPECT_EQ(clock_.ZoneOffset(summer), 7200);
  EXPECT_EQ(DateTime{clock_.LocalTicksAt(summer * 1000 + 5)}.ToIso(), "2024-07-01T02:00:00.005");
  EXPECT_EQ(DateTime{clock_.LocalTicksAt(-1)}.ToIso(), "1970-01-01T00:59:59.999");
}

TEST_F(ClockTest, AdvancesOnlyInSteps) {
  clock_.AdvanceOnlyInSteps();
  clock_.SetUnixMs(1'000'000);
  clock_.SetTimeScale(20);
  EXPECT_EQ(clock_.UnixMs(), 1'000'000);
  for (int i = 0; i < 55; ++i) clock_.BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
  EXPECT_EQ(clock_.UnixMs(), 1'001'000);
  EXPECT_NEAR(clock_.RealTime(), 1, 1e-9);
  EXPECT_NEAR(clock_.GameTime(), 20, 1e-9);
  EXPECT_EQ(clock_.Frame(), 55);
}

}  // namespace
}  // namespace engine
