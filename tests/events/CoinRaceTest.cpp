#include <span>

#include "engine/base/text/Numbers.h"
#include "events/EventsTest.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/player/profile/CoinScenes.h"

namespace game {
namespace {

// The second day of the race, just after its first round has begun.
class CoinRaceTest : public EventsTest {
 protected:
  void SetUp() override {
    EventsTest::SetUp();
    Deliver({"ActivityCoinMatch"});
    ComeHome(kFriday);
    Tap("StartButton");
    hands_->Wait(5);
  }

  static constexpr auto kLongAgo = "2025-04-13 04:00", kFarAhead = "2025-06-18 20:00";

  // Either lets the game run on until then, or starts it then.
  void ComeTo(const char* time, bool startsAgain) { startsAgain ? ComeHome(time) : LetItBe(time); }
  void TakePrizeOfEndedRace() {
    Tap("Panel/Button");
    Tap("ClaimButton");
    Tap("RewardBtn");
  }
  static CoinMatchModel& Race() { return CoinMatch().Model(); }
  static std::span<CoinMatchCharacter> TheRivals() { return std::span(Race().AllCharactersData).subspan(1); }
  static void Earn(int coins) { User().AddCoin(coins, true, CoinTransferScene::FinishOrder); }
};

TEST_F(CoinRaceTest, EveryRoundPaysAndTheLastEndsTheRace) {
  constexpr int kRounds = 5;
  int lastPrize = 0;
  for (int round = 1; round <= kRounds; ++round) {
    SCOPED_TRACE(round);
    const int target = CoinMatchManager::GetTargetConfigData(round);
    EXPECT_EQ(TextOf("RoundTarget"), engine::ToText(target));
    Earn(target);
    const int gems = Gems();
    Tap("ClaimButton");
    EXPECT_GT(Gems() - gems, lastPrize) << "later rounds have better prizes";
    lastPrize = Gems() - gems;
    Tap("RewardBtn");
    if (round < kRounds) Tap("NextButton");
    hands_->Wait(5);
  }
  EXPECT_TRUE(Shows("WellDonePanel"));
  Tap("Panel/Button");
  EXPECT_TRUE(Shows("RoundTarget")) << "the track stays open";
  EXPECT_TRUE(CoinMatch().IsComplete());
  LetItBe(kTuesday);
  EXPECT_TRUE(Shows("WellDonePanel"));
  EXPECT_FALSE(Shows("CoinMatchEntry"));
}

TEST_F(CoinRaceTest, ResultWaitsUntilThePlayerHasLanded) {
  CoinMatchCharacter &player = Race().AllCharactersData[0], &rival = TheRivals().front();
  player.LastPoint = 8;
  rival.Coin = 1000;
  rival.LastPoint = 4;  // one hop behind, the player has two to go
  Earn(2000);
  hands_->Wait(0.8);
  EXPECT_FALSE(Shows("CoinMatchCongratulationsDialog"));
  hands_->Wait(0.5);
  EXPECT_TRUE(Shows("CoinMatchCongratulationsDialog"));
}

TEST_F(CoinRaceTest, UnclaimedPrizeOutlivesTheRace) {
  Earn(2000);
  hands_->Wait(1);
  ComeHome(kSunday);
  EXPECT_TRUE(Shows("CoinMatchEntry/RedPoint"));
  ComeHome(kTuesday);
  EXPECT_TRUE(Shows("RaceEndedPanel"));
  ComeHome(kTuesday);
  Tap("Panel/Button");
  const int gems = Gems();
  hands_->Tap("ClaimButton");
  EXPECT_EQ(Gems(), gems + 10);
  hands_->Wait(1);
  ComeHome(kTuesday);
  EXPECT_FALSE(Shows("RaceEndedPanel"));
  EXPECT_EQ(Gems(), gems + 10);
}

TEST_F(CoinRaceTest, BriefClockErrorDoesNotEndTheRace) {
  Earn(60);
  const int rivals = Race().AllCharactersData[1].Coin;
  const auto isAsItWas = [&] {
    return CoinMatch().CanShowOrder() && Race().CurrentRoundIsOpen && CoinMatch().GetPlayer().Coin == 60 &&
           Race().AllCharactersData[1].Coin == rivals && !Race().IsHasReward;
  };
  for (int way = 0; way < 8; ++way) {
    const bool isAhead = way & 1, startsThen = way & 2, startsAfter = way & 4;
    SCOPED_TRACE(testing::Message() << (isAhead ? "ahead" : "behind") << (startsThen ? ", started then" : "")
                                    << (startsAfter ? ", started after" : ""));
    ComeTo(isAhead ? kFarAhead : kLongAgo, startsThen);
    EXPECT_FALSE(CoinMatch().IsRunning());
    ComeTo(kFriday, startsAfter);
    EXPECT_TRUE(isAsItWas());
    EXPECT_FALSE(Shows("RaceEndedPanel"));
  }
}

TEST_F(CoinRaceTest, ClockChangesNeverPayAPrizeTwice) {
  Earn(CoinMatchManager::GetTargetConfigData(1));
  for (const char* wrong : {kLongAgo, kFarAhead}) {
    LetItBe(wrong);
    LetItBe(kFriday);
    EXPECT_TRUE(Race().IsHasReward) << "the prize is still waiting";
  }
  LetItBe(kFarAhead);
  const int gems = Gems();
  TakePrizeOfEndedRace();
  EXPECT_EQ(Gems(), gems + 10);
  LetItBe(kFriday);
  EXPECT_FALSE(Race().IsHasReward);
  Tap("CoinMatchEntry");
  hands_->Wait(5);
  Tap("NextButton");
  EXPECT_EQ(Race().CurrentRound, 2) << "the first round's prize was claimed";
}

TEST_F(CoinRaceTest, RoundEndedByAFastClockResumesUnlessPaid) {
  constexpr int kNearTarget = 1900;
  for (CoinMatchCharacter& rival : TheRivals()) rival.Coin = kNearTarget;
  CoinMatch().Save();
  for (const bool takesPrize : {false, true}) {
    ComeHome(kFarAhead);
    EXPECT_TRUE(Race().IsHasReward);
    if (takesPrize) TakePrizeOfEndedRace();
    LetItBe(kFriday);
    EXPECT_TRUE(CoinMatch().IsRunning());
    EXPECT_FALSE(Race().IsHasReward);
    EXPECT_EQ(Race().CurrentRoundIsOpen, !takesPrize);
    EXPECT_EQ(Race().AllRoundRank.size(), takesPrize ? 1u : 0u);
  }
}

TEST_F(CoinRaceTest, TipsExplainTheRoundAndItsPrizes) {
  const auto tips = [] { return engine::FindVisible("CommonRewardTip").size(); };
  EXPECT_EQ(tips(), 0u) << "a guide explains the first round";
  Earn(CoinMatchManager::GetTargetConfigData(1));
  Tap("ClaimButton");
  Tap("RewardBtn");
  Tap("NextButton");
  EXPECT_EQ(tips(), 2u) << "the round's target and its first prize";
  Tap("RewardBtn2");
  EXPECT_EQ(tips(), 2u) << "nobody can tap them away";
  hands_->Wait(4.5);
  EXPECT_EQ(tips(), 0u);
  Tap("RewardBtn2");
  hands_->Wait(4);
  EXPECT_EQ(tips(), 1u);
  hands_->Wait(1);
  EXPECT_EQ(tips(), 0u);
}

TEST_F(EventsTest, UnstartedRaceEndsWithItsGoodbye) {
  Deliver({"ActivityCoinMatch"});
  ComeHome(kFriday);
  Tap("CloseBtn");
  ComeHome(kTuesday);
  EXPECT_TRUE(Shows("RaceEndedPanel"));
  Tap("Panel/Button");
  EXPECT_FALSE(Shows("CoinMatchEntry"));
}

TEST_F(CoinRaceTest, NextRaceStartsAtOnceAndPaysThePreviousPrize) {
  Earn(2000);
  hands_->Wait(1);
  const int gems = Gems();
  Deliver({"ActivityCoinMatch"}, 900);
  ComeHome(kSunday);
  EXPECT_TRUE(CoinMatch().IsRunning());
  EXPECT_EQ(Gems(), gems + 10);
  Tap("RewardBtn");
  hands_->Wait(1);
  Tap("Panel/Button");
  hands_->Wait(1);
  EXPECT_TRUE(Shows("StartButton"));
  ComeHome(kSunday);
  EXPECT_EQ(Gems(), gems + 10);
}

TEST_F(CoinRaceTest, RivalsReactToThePlayerOnlyAtFirst) {
  const Rivals::CoinMatchAiCoinData gain{.seconds = 60, .coins = 30, .ofPlayer = 80},
      large{.seconds = 60, .coins = 60, .ofPlayer = 80};
  EXPECT_EQ(gain.ResponseTo(50), 40);
  EXPECT_EQ(large.ResponseTo(50), 60);

  Earn(50);
  for (const CoinMatchCharacter& rival : TheRivals()) EXPECT_GT(rival.Coin, 0);
  const auto coins = [&] {
    int sum = 0;
    for (const CoinMatchCharacter& rival : TheRivals()) sum += rival.Coin;
    return sum;
  };
  LetItBe("2025-05-16 13:00");
  const int before = coins();
  Earn(50);
  EXPECT_EQ(coins(), before) << "the rivals no longer react at once";
  hands_->Wait(301);
  EXPECT_GT(coins(), before);

  // Rivals sometimes advance while the game is closed, but no more than three of them finish
  constexpr int kTwoDays = 48, kMaxVisits = 50;
  for (int visit = 0; visit < kMaxVisits && Race().CurrentRoundIsOpen; ++visit) {
    hands_->ShiftClock(kTwoDays);
    CoinMatchManager::Instance().Init();
    CoinMatchManager::Instance().CatchUp();
  }
  ComeHome(kSunday);
  const int target = CoinMatchManager::GetTargetConfigData(1);
  int arrived = 0;
  for (const CoinMatchCharacter& rival : TheRivals()) {
    arrived += rival.RoundFinalRank > 0;
    EXPECT_LT(rival.Coin, target + 5);
  }
  EXPECT_EQ(arrived, 3);
  EXPECT_FALSE(Race().CurrentRoundIsOpen);
  Tap("CoinMatchEntry");
  hands_->Wait(6);
  EXPECT_TRUE(Shows("CoinMatchUnfortunatelyDialog"));
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(CoinRaceTest, RivalsAdvanceAfterTheClockIsSetBack) {
  Earn(50);
  LetItBe("2025-05-16 11:00");
  ComeHome("2025-05-16 11:00");
  const int coins = Race().AllCharactersData[1].Coin;
  hands_->Wait(301);
  EXPECT_GT(Race().AllCharactersData[1].Coin, coins);
  EXPECT_TRUE(Race().CurrentRoundIsOpen);
}

// The same race also runs at that other time.
TEST_F(EventsTest, WrongYearOrMonthKeepsRaceProgress) {
  constexpr auto kNow = "2026-04-25 12:00";
  ComeHome(kNow);
  Tap("StartButton");
  hands_->Wait(5);
  User().AddCoin(60, true, CoinTransferScene::FinishOrder);
  for (const char* wrong : {"2027-04-25 12:00", "2025-04-25 12:00", "2026-03-28 12:00", "2026-05-23 12:00"}) {
    LetItBe(wrong);
    EXPECT_TRUE(CoinMatch().IsRunning());
    EXPECT_EQ(CoinMatch().GetPlayer().Coin, 0);
    LetItBe(kNow);
    EXPECT_EQ(CoinMatch().GetPlayer().Coin, 60);
    EXPECT_TRUE(CoinMatch().Model().CurrentRoundIsOpen);
  }
  User().AddCoin(2000, true, CoinTransferScene::FinishOrder);
  ASSERT_TRUE(CoinMatch().Model().IsHasReward);
  const int gems = Gems();
  for (const char* time : {"2026-05-23 12:00", kNow, "2026-05-23 12:00"}) LetItBe(time);
  EXPECT_EQ(Gems(), gems + 10) << "an unclaimed prize is paid once";
}

}  // namespace
}  // namespace game
