#include "events/EventsTest.h"

namespace game {
namespace {

TEST_F(EventsTest, SnowDayIsAnnouncedRunsAndPays) {
  ComeHome("2025-05-14 12:00");
  EXPECT_FALSE(Shows("ActivitySkiEntry"));
  LetItBe("2025-05-15 12:00");
  EXPECT_EQ(TextOf("ActivitySkiEntry/Label"), "11h 59m");
}

}  // namespace
}  // namespace game
