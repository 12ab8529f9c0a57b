#include <gmock/gmock.h>

#include <fstream>

#include "engine/base/run/Random.h"
#include "engine/input/Input.h"
#include "game/player/profile/UserProxy.h"
#include "launch/Road.h"
#include "merge/Guest.h"
#include "support/Folders.h"

namespace game {
namespace {

class GuestTest : public RoadTest {
 protected:
  GuestTest() { guided_ = true; }
};

// Leaves a file with which anybody can watch this game. README.md explains how.
TEST_F(GuestTest, PlaysTenMinutesWithoutFaults) {
  constexpr double kTenMinutes = 600;
  constexpr int kGreyItems = 15;
  constexpr size_t kOrders = 10;
  Begin();
  Guest guest(*app_);
  guest.GoToBoard();
  guest.Play(kTenMinutes);
  std::ofstream(BuildFolder() / "ten-minutes.play") << guest.Steps();
  guest.CheckNothingPilesUp();
  EXPECT_THAT(guest.Complaints(), testing::IsEmpty()) << guest.Summary();
  EXPECT_GE(guest.Count("merge onto a grey item"), kGreyItems) << guest.Summary();
  ASSERT_GE(guest.ServeResult().size(), kOrders) << guest.Summary();
  EXPECT_LE(guest.ServeResult().front(), 60);
}

// The earnings pay for the tasks, and after the last of them the story continues.
TEST_F(GuestTest, HalfAnHourOfPlayFinishesAChapter) {
  constexpr double kHalfAnHour = 1800;
  Begin();
  Guest guest(*app_);
  guest.GoToBoard();
  const int chapter = User().Model().ChapterID;
  guest.Play(kHalfAnHour);
  EXPECT_THAT(guest.Complaints(), testing::IsEmpty()) << guest.Summary();
  EXPECT_NE(User().Model().ChapterID, chapter) << guest.Summary();
}

// Whatever random taps have opened, a sensible player finds the way back to the board.
TEST_F(GuestTest, RandomTapsNeverTrapThePlayer) {
  constexpr int kRounds = 150, kTaps = 40, kLongest = 30;
  engine::Random& random = engine::Random::Instance();
  Begin();
  Guest guest(*app_);
  for (int round = 0; round < kRounds; ++round) {
    guest.GoToBoard();
    for (int i = 0; i < kTaps; ++i) {
      for (bool down : {true, false}) {
        const engine::Vec2 point{static_cast<float>(random.Range(0, 375)), static_cast<float>(random.Range(0, 812))};
        const bool slides = !down && random.Range(0, 4) == 0;
        if (down || slides) engine::Input::Instance().PointerMoved(engine::picture::ToPixel(point));
        engine::Input::Instance().ButtonChanged(down);
        hands_->Step(random.Range(1, kLongest));
      }
    }
    guest.Play(0);
    const auto isLost = testing::AnyOf(testing::HasSubstr("no way"), testing::HasSubstr("does not close"));
    ASSERT_THAT(guest.Complaints(), testing::Not(testing::Contains(isLost)));
  }
}

}  // namespace
}  // namespace game
