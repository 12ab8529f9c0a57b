#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "forms/FormsTest.h"
#include "game/ads/JLAdManager.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/daily/DailyBounsDialog.h"
#include "game/passes/daily/DailyRewardDialog.h"
#include "game/passes/daily/DailyRewardHelper.h"
#include "game/passes/daily/SignInHelper.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

constexpr int kDays = 28;

std::vector<DRMergeDailyBouns> Presents() {
  std::vector<DRMergeDailyBouns> rows;
  for (int day = 1; day <= kDays; ++day) rows.push_back({.Id = day, .BounsItem = "I1_01", .BounsItemNum = 1});
  return rows;
}

class DailyBonusTest : public PlayerTest {
 protected:
  DailyBonusTest()
      : PlayerTest([] {
          LoadTable(Presents());
          ProxyManager::Instance().Register<DailyBonusProxy>();
        }) {}
  static void GoTo(int day) {
    constexpr sys_seconds kBegin(std::chrono::seconds(1'750'000'000));
    engine::Clock::Instance().SetUnixMs(kBegin + std::chrono::days(day));
  }
  static int Next() { return DailyBonus().GetIndexByState(DailyBounsState::WaitReceive); }
  // Takes today's present, if there is one. The calendar shows all days before.
  static bool Collect() {
    for (int day = 0; day < kDays; ++day) DailyBonus().GetDailyBounsState(day);
    return DailyBonus().ReceiveDailyBouns(Next()).has_value();
  }
};

TEST_F(DailyBonusTest, GivesOneBonusADayDespiteGaps) {
  int today = 0;
  for (int present = 0; present < kDays; ++present) {
    SCOPED_TRACE(present);
    today += present % 5 == 0 ? 3 : 1;
    GoTo(today);
    EXPECT_EQ(Next(), present) << "a missed day takes nothing away";
    EXPECT_TRUE(Collect());
    EXPECT_FALSE(Collect()) << "one a day";
    engine::Store::Instance().Flush();
    if (present % 3 == 0) KillAndRestart();
    GoTo(today);
    EXPECT_FALSE(Collect());
  }
  GoTo(++today);
  EXPECT_TRUE(DailyBonus().IsNewDay()) << "the way to the calendar has a dot";
  EXPECT_FALSE(Collect()) << "the next round begins";
  DailyBonus().Reset();
  EXPECT_EQ(DailyBonus().Model().CycleIndex, 1);
  EXPECT_FALSE(Collect());
  GoTo(++today);
  EXPECT_TRUE(Collect());
  EXPECT_EQ(DailyBonus().GetDailyBounsState(0), DailyBounsState::Received);
  EXPECT_EQ(DailyBonus().GetDailyBounsState(1), DailyBounsState::WaitReceive);
  EXPECT_EQ(DailyBonus().GetDailyBounsState(2), DailyBounsState::Null);
}

TEST_F(DailyBonusTest, OnlyTheDueBonusCanBeClaimed) {
  GoTo(500);
  EXPECT_FALSE(DailyBonus().ReceiveDailyBouns(3));
  EXPECT_THAT(complaints_, testing::ElementsAre(testing::HasSubstr("day 4")));
  EXPECT_TRUE(Collect());
  EXPECT_FALSE(Collect()) << "the same day";
  GoTo(499);
  EXPECT_TRUE(Collect()) << "the clock was a day ahead, which costs no present";
}

TEST_F(FormsTest, CalendarOpenAtMidnightShowsTheNextRound) {
  for (const int taken : {kDays, kDays - 1}) {  // the table may have grown since
    DailyBonus().Model() = {.DailyBouns = std::vector(taken, DailyBounsState::Received),
                            .LastRefreshTime = TimeUtils::NowTimeStamp()};
    DailyBonus().Save();
    UIExtension::OpenUIForm<DailyBounsDialog>();
    hands_.Wait(1);
    EXPECT_FALSE(engine::FindVisible("ok").empty());
    hands_.ShiftClock(24);
    hands_.Wait(1.1);
    EXPECT_TRUE(engine::FindVisible("ok").empty());
    UIExtension::CloseUIForm<DailyBounsDialog>();
  }
}

TEST_F(FormsTest, OffersTheDailyAdRewardOnceADay) {
  JLAdManager::Instance().PreloadAds();
  hands_.Wait(15);
  ASSERT_TRUE(JLAdManager::Instance().HasCachedAds(ADType::Reward));
  for (int visit = 0; visit < 3; ++visit) {
    EXPECT_FALSE(DailyRewardHelper::CheckShouldShow()) << "the first day begins quietly";
    DailyRewardHelper::CheckShouldShowOnMainUIOpen();
  }
  EXPECT_TRUE(DailyRewardHelper::CheckShouldShow());
  EXPECT_TRUE(SignInHelper::CheckShouldShow());
  UIExtension::OpenUIForm<DailyRewardDialog>();
  hands_.Wait(1);
  EXPECT_FALSE(DailyRewardHelper::CheckShouldShow());
  EXPECT_FALSE(SignInHelper::CheckShouldShow()) << "not one after the other";
  hands_.Wait(120);
  EXPECT_TRUE(SignInHelper::CheckShouldShow());
  SignInHelper::AddShowTimeCount();
  EXPECT_FALSE(SignInHelper::CheckShouldShow());
  hands_.ShiftClock(24);
  EXPECT_TRUE(DailyRewardHelper::CheckShouldShow()) << "from the first visit on";

  const int coins = Coins();
  DailyRewardGotDialog::Give({.coins = 24, .booster1 = 1, .booster2 = 3});
  EXPECT_EQ(Coins(), coins + 24);
  hands_.Await("RewardBtn");
  hands_.Tap("RewardBtn");
  hands_.Wait(1);
  EXPECT_EQ(Coins(), coins + 24);
}

}  // namespace
}  // namespace game
