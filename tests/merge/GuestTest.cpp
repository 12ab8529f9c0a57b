#include <gmock/gmock.h>

#include <fstream>

#include "launch/Road.h"
#include "merge/Guest.h"

namespace game {
namespace {

using GuestTest = RoadTest;

/// He leaves a file with which anybody can watch them: README.md tells how.
TEST_F(GuestTest, TenMinutesAreWithoutAFault) {
  constexpr double kTenMinutes = 600;
  constexpr int kGreyThings = 15;
  Begin();
  Guest guest(*app_);
  guest.GoToBoard();
  guest.Play(kTenMinutes);
  std::ofstream(std::filesystem::path(BUILD_FOLDER) / "ten-minutes.play") << guest.Steps();
  guest.CheckNothingPilesUp();
  EXPECT_THAT(guest.Complaints(), testing::IsEmpty()) << guest.Summary();
  EXPECT_GE(guest.Count("merge onto a grey thing"), kGreyThings) << guest.Summary();
}

}  // namespace
}  // namespace game
