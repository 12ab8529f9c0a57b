#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

class LivesTest : public PlayerTest {
 protected:
  LivesTest() : PlayerTest([] { ProxyManager::Instance().Register<ThreeMatchProxy>(); }) {
    Lives().CheckCountDownData();
  }

  static LiveCDManager& Lives() { return LiveCDManager::Instance(); }
  static int Count() { return User().Model().LiveCount; }

  // Starts again as if the machine had stopped and the player had come back later.
  void KillAndComeBack(int64_t seconds) {
    engine::Store::Instance().Flush();
    const engine::UnixTime left = engine::Clock::Instance().UnixMs();
    KillAndRestart();
    engine::Clock::Instance().SetUnixMs(left + std::chrono::seconds(seconds));
    Lives().CheckCountDownData();
    LevelStake::CheckThreeMatchGameFail();
  }
};

TEST_F(LivesTest, RefillWhileTheGameIsClosed) {
  struct Case {
    int lives, toNext, free, away;
    int livesThen;
    LiveCDManager::CDType type;
    int left;
  };
  const Case cases[] = {
      {3, 100, 0, 2000, 5, LiveCDManager::CDTYPE_NONE, 0},
      {2, 100, 0, 1000, 4, LiveCDManager::CDTYPE_NO_FULL, 900},
      {4, 100, 0, 90, 4, LiveCDManager::CDTYPE_NO_FULL, 10},
      {5, 0, 0, 5000, 5, LiveCDManager::CDTYPE_NONE, 0},
      // Free lives for a while: the recovery continues where it stopped
      {3, 500, 300, 200, 3, LiveCDManager::CDTYPE_NO_CONSUME, 100},
      {3, 500, 300, 1000, 4, LiveCDManager::CDTYPE_NO_FULL, 700},
      {5, 0, 300, 1000, 5, LiveCDManager::CDTYPE_NONE, 0},
      // The clock was set back: running countdowns start over
      {3, 100, 0, -100'000, 3, LiveCDManager::CDTYPE_NO_FULL, 900},
      {3, 500, 300, -100'000, 3, LiveCDManager::CDTYPE_NO_CONSUME, 300},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(testing::PrintToString(&one - cases));
    User().AddLive(5 - Count());
    User().AddLive(one.lives - 5);
    if (one.toNext > 0) PassSeconds(LiveCDManager::RefillPeriod() - one.toNext);
    if (one.free > 0) Lives().StartLifeNotConsumeCountDown(one.free);
    KillAndComeBack(one.away);
    EXPECT_EQ(Count(), one.livesThen);
    EXPECT_EQ(Lives().CountDownType(), one.type);
    EXPECT_NEAR(static_cast<double>(Lives().SecondsLeft()), one.left, 2);
    PassSeconds(10'000);
    Wait(2);
  }
}

TEST_F(LivesTest, BriefClockErrorKeepsUnlimitedLives) {
  User().AddLive(-2);
  Lives().StartLifeNotConsumeCountDown(600);
  for (const int64_t wrong : {100'000, -100'000}) {
    KillAndComeBack(wrong);
    Wait(2);
    KillAndComeBack(-wrong);
    Wait(2);
    EXPECT_TRUE(Lives().IsInNoConsumeStatus());
    EXPECT_NEAR(static_cast<double>(Lives().SecondsLeft()), 600, 20) << wrong;
  }
}

TEST_F(LivesTest, TellsWhenAllLivesAreRefilled) {
  const auto in = [](int seconds) {
    return Lives().CheckIfFullLive(TimeUtils::GetTimeStampSeconds() + std::chrono::seconds(seconds));
  };
  EXPECT_TRUE(in(0));
  User().AddLive(-3);
  PassSeconds(800);
  EXPECT_EQ(Lives().GetFullLiveSpan(), 100 + 2 * 900);
  EXPECT_FALSE(in(1800));
  EXPECT_TRUE(in(1900));
  Lives().StartLifeNotConsumeCountDown(60);
  EXPECT_EQ(Lives().GetFullLiveSpan(), 0) << "no life is refilled meanwhile";
  Lives().ClearCountDownCD();
  Wait(2);
  EXPECT_FALSE(Lives().ShowCD());
  EXPECT_EQ(Count(), 2);
}

TEST_F(LivesTest, AbandonedLevelCostsExactlyOneLife) {
  User().AddLive(-2);
  EXPECT_FALSE(LevelStake::Lose()) << "no move was made yet";
  LevelStake::Begin();
  KillAndComeBack(0);
  EXPECT_EQ(Count(), 2);
  KillAndComeBack(0);
  EXPECT_FALSE(LevelStake::Lose()) << "the level continues and has cost its life before";
  EXPECT_EQ(Count(), 2);
  LevelStake::Begin();
  LevelStake::Win();
  KillAndComeBack(0);
  EXPECT_EQ(Count(), 2);
  LevelStake::Begin();
  Lives().StartLifeNotConsumeCountDown(60);
  EXPECT_FALSE(LevelStake::Lose()) << "levels have become free meanwhile";
  LevelStake::Begin();
  EXPECT_FALSE(LevelStake::Lose()) << "levels are free";
  EXPECT_EQ(Count(), 2);
}

TEST_F(LivesTest, BoostersAreConsumedOnceUnlessFree) {
  using enum CandyBoosterType;
  BoosterHelper::AddAmount(BoardRoundBomb, 2, "test");
  BoosterHelper::AddAmount(BoardColorBomb, 1, "test");
  BoosterHelper::AddTimelimitBoardBooster(BoardColorBomb, 600);
  BoosterHelper::AddTimelimitBoardBooster(BoardColorBomb, 600);
  EXPECT_EQ(BoosterHelper::GetTimelimitBoardBoosterTime(BoardColorBomb),
            TimeUtils::GetTimeStampSeconds() + std::chrono::minutes(20));
  EXPECT_EQ(BoosterHelper::GetTimelimitBoardBoosterTime(BoardRoundBomb), TimeUtils::kNever);
  LevelStake::Begin({BoardRoundBomb, BoardColorBomb});
  KillAndComeBack(1000);
  EXPECT_EQ(BoosterHelper::GetBoosterCount(BoardRoundBomb), 1);
  EXPECT_NEAR(static_cast<double>(BoosterHelper::GetTimelimitBoardBooster(BoardColorBomb)), 200, 2);
  PassSeconds(-1'000'000);
  EXPECT_LE(BoosterHelper::GetTimelimitBoardBooster(BoardColorBomb), 1200);
  PassSeconds(1200);
  EXPECT_EQ(BoosterHelper::GetTimelimitBoardBooster(BoardColorBomb), 0);
  EXPECT_EQ(BoosterHelper::GetBoosterCount(BoardColorBomb), 1) << "the player keeps their own booster";
  EXPECT_EQ(BoosterHelper::AddAmount(BoardColorBomb, -5, "test"), 0);
}

TEST_F(LivesTest, MostOwnedBoosterIsTheFirstOfEquals) {
  using enum CandyBoosterType;
  EXPECT_EQ(BoosterHelper::GetMostCountBoosterType(), -999);
  for (const auto& [booster, count] : {std::pair(Switch, 2), {Bomb, 2}, {Lollipop, 1}}) {
    BoosterHelper::AddAmount(booster, count, "test");
  }
  EXPECT_EQ(BoosterHelper::GetMostCountBoosterType(), static_cast<int>(Bomb));
}

TEST_F(LivesTest, StreakStaysOnlyWhereItCounts) {
  using namespace ConsecutiveSuccessHelper;
  PuzzleMatchManager::SelectLevel(27);
  EXPECT_EQ(StartBonusLevel(), 999999999);
  PuzzleMatchManager::SelectLevel(28);
  EXPECT_EQ(StartBonusLevel(), 92);
  SetConsecutiveSuccessCount(2);
  PuzzleMatchManager::SetCurrentLevel(91);
  EXPECT_EQ(StayNum(), 0);
  PuzzleMatchManager::SetCurrentLevel(92);
  EXPECT_EQ(StayNum(), 1);
  EXPECT_THAT(GetContinueStays(), testing::ElementsAre(ContinueStayType::ConsecutiveSuccess));
}

TEST_F(LivesTest, WinningStreakBonusGrowsUntilALoss) {
  using enum CandyBoosterType;
  using testing::ElementsAre;
  EXPECT_THAT(ConsecutiveSuccessHelper::GetBonusProp(), testing::IsEmpty());
  LevelStake::Win();
  EXPECT_THAT(ConsecutiveSuccessHelper::GetBonusProp(),
              ElementsAre(testing::AnyOf(BoardHorizontalBomb, BoardVerticalBomb)));
  LevelStake::Win();
  EXPECT_THAT(ConsecutiveSuccessHelper::GetBonusProp(), ElementsAre(testing::_, BoardRoundBomb));
  for (int more = 0; more < 2; ++more) LevelStake::Win();
  EXPECT_THAT(ConsecutiveSuccessHelper::GetBonusProp(),
              ElementsAre(BoardHorizontalBomb, BoardHorizontalBomb, BoardVerticalBomb, BoardRoundBomb));
  EXPECT_EQ(ConsecutiveSuccessHelper::ConsecutiveSuccessCount(), 3);
  LevelStake::Lose();
  EXPECT_EQ(ConsecutiveSuccessHelper::ConsecutiveSuccessCount(), 0);
}

}  // namespace
}  // namespace game
