/*
 * Runs countdowns by stepped frames and compares the numbers their callbacks record. Recorders
 * made by Note append a prefix and the remaining count to calls_, and Calls() empties that list,
 * so a check sees just what came since the one before.
 */
#include "GameTest.h"
#include "engine/base/run/Clock.h"
#include "game/core/services/CDManager.h"

namespace game {
namespace {

using testing::ElementsAre;

class CDManagerTest : public GameTest {
 protected:
  CDManager::CallBack Note(const std::string& name = "") {
    return [=, this](int64_t left) { calls_.push_back(name + std::to_string(left)); };
  }
  std::vector<std::string> Calls() { return std::exchange(calls_, {}); }
  static void GoAway(double seconds) { engine::Clock::Instance().BeginStep(0, seconds); }

  CDManager& countdowns_ = CDManager::Instance();
  std::vector<std::string> calls_;
};

TEST_F(CDManagerTest, CountsDownToOneAndEnds) {
  const auto id = countdowns_.AddCDer(3, Note(), 100);
  EXPECT_THAT(Calls(), ElementsAre());
  Wait(1);
  EXPECT_THAT(Calls(), ElementsAre("3", "2", "1"));
  EXPECT_EQ(countdowns_.GetCDer(id), nullptr);

  countdowns_.AddCDer(3, Note(), 100, true);
  EXPECT_THAT(Calls(), ElementsAre("3")) << "the first call comes at once";
  Wait(1);
  EXPECT_THAT(Calls(), ElementsAre("2", "1"));

  EXPECT_EQ(countdowns_.GetCDer(countdowns_.AddCDer(1, Note(), 100, true)), nullptr);
  EXPECT_THAT(Calls(), ElementsAre("1"));
  // Ids rise by one with each countdown, ended or not: the three above took id to id + 2.
  EXPECT_EQ(countdowns_.AddOnceCDer(100, Note()), id + 3);
  Wait(1);
  EXPECT_THAT(Calls(), ElementsAre("1"));
}

TEST_F(CDManagerTest, EndlessCountdownsDoNotCatchUpAfterPauses) {
  countdowns_.AddCDer(0, Note(), 1000, true);
  EXPECT_THAT(Calls(), ElementsAre());
  Wait(0.5);
  // The period is 1000 ms, so 600 seconds would have room for 600 calls. One comes, and the next
  // is due a full period later: none after 0.9 s, one after 1.1 s.
  GoAway(600);
  Step(2);
  EXPECT_THAT(Calls(), ElementsAre("0"));
  Wait(0.9);
  EXPECT_THAT(Calls(), ElementsAre());
  Wait(0.2);
  EXPECT_THAT(Calls(), ElementsAre("0"));
}

TEST_F(CDManagerTest, CountdownsIgnoreClockChanges) {
  countdowns_.AddCDer(3, Note(), 1000);
  for (const int hours : {-1, 24, -24 * 365}) {
    PassSeconds(hours * 3600);
    Wait(1.05);
  }
  EXPECT_THAT(Calls(), ElementsAre("3", "2", "1"));
}

TEST_F(CDManagerTest, CallbacksCanAddAndRemoveCountdowns) {
  CDManager::Id second = 0;
  countdowns_.AddCDer(
      0,
      [&](int64_t) {
        // The first countdown removes the second when both are due, before the second is called.
        // It reads second by reference, because that id is assigned only after this callback was
        // made.
        countdowns_.RemoveCDer(second);
        countdowns_.AddOnceCDer(0, Note("added "));
      },
      100);
  second = countdowns_.AddCDer(0, Note("removed "), 100);
  Wait(0.15);
  EXPECT_THAT(Calls(), ElementsAre("added 1"));
}

}  // namespace
}  // namespace game
