#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/passes/daily/DailyBonusProxy.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "launch/Road.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class BotTest : public RoadTest {
 protected:
  static constexpr auto kScissors = "剪刀";  ///< the bot logs their use as an error
  AutoRunGame& StartBot() {
    AutoRunGame& bot = AutoRunGame::Instance();
    bot.SetRunParameter({.TimeScale = 20});
    bot.SwitchRun();
    return bot;
  }
};

// The whole game loop works from the very beginning: stories, tasks, guests, chapters and levels.
TEST_F(BotTest, ReachesLevelTenFromANewGame) {
  constexpr int kLevel = 10;
  constexpr double kFiveMinutes = 300;
  Begin();
  AutoRunGame& bot = StartBot();
  AutoRunGame::Setting::TargetLevel.Set(kLevel);
  StepUntil([&] { return !bot.IsRunning(); }, kFiveMinutes);
  EXPECT_EQ(User().MergeLevel(), kLevel) << bot.Diary().Text();
  EXPECT_THAT(complaints_, Each(HasSubstr(kScissors)));

  const RunReport::ReportInfo& report = bot.MakeReportInfo();
  EXPECT_GT(Orders().Model().FinishOrderCount, 50);
  EXPECT_GE(std::ssize(report.Orders), Orders().Model().FinishOrderCount)
      << "the report also lists orders that this count leaves out";
  const auto isOfOrder = [](const RunReport::CoinInfo& coins) { return coins.Source == "FinishOrder"; };
  const auto paid = std::find_if(report.Coins.begin(), report.Coins.end(), isOfOrder);
  ASSERT_NE(paid, report.Coins.end());
  EXPECT_EQ(paid->Param, engine::ToText(report.Orders.front().OrderId));
}

// The tables promise a player who buys no energy a first session of 20 minutes, and a chapter in at most four days,
// with tools they make themselves.
TEST_F(BotTest, FinishesChaptersInTimeWithoutPurchases) {
  constexpr double kLongest = 900, kHour = 3600, kFirstSitting = 20 * 60, kFourDays = 4 * 24 * kHour;
  constexpr int kSecondChapter = 30002, kFifthChapter = 30005;
  Begin();
  engine::Clock& clock = engine::Clock::Instance();
  const auto seconds = [&] { return static_cast<double>(engine::NumberOf(clock.UnixMs())) / 1000; };
  AutoRunGame& bot = AutoRunGame::Instance();
  bot.SetRunParameter({.BuysNothing = true, .TimeScale = 20});
  bot.SwitchRun();
  const double begin = seconds() - clock.GameTime();
  ASSERT_TRUE(StepUntil([&] { return seconds() - clock.GameTime() > begin + kHour; }, kLongest));
  EXPECT_GE(clock.GameTime(), kFirstSitting);
  for (int chapter = kSecondChapter; chapter <= kFifthChapter; ++chapter) {
    const double begun = seconds();
    ASSERT_TRUE(StepUntil([&] { return User().Model().ChapterID > chapter; }, kLongest)) << bot.Diary().Text();
    EXPECT_LE(seconds() - begun, kFourDays) << chapter << "\n" << bot.Diary().Text();
  }
  EXPECT_THAT(complaints_, Each(HasSubstr(kScissors)));
  EXPECT_THAT(LanternPass().Model().ClaimedFreeLevels, Not(IsEmpty()));
  EXPECT_GT(DailyBonus().GetIndexByState(DailyBounsState::WaitReceive), 0);
}

TEST_F(BotTest, UsesOrDestroysScissors) {
  constexpr double kLongest = 300;  // it serves guests first
  Begin();
  GoToCounter();
  User().AddCoin(-User().Model().CoinCount, false, kOtherCoins);  // without coins the bot has no reason to go home
  StartBot();
  for (const auto& [choice, log] : {std::pair(0, "使用了 剪刀"), std::pair(1, "销毁了 剪刀")}) {
    engine::Preferences::Instance().SetInt("AutoRun_Scissors", choice);
    complaints_.clear();
    const ItemRecord scissors = MakeItem(MergeItemType::Scissors, 1, MergeItemSource::Other, TDGetSourceKey::Other);
    ASSERT_TRUE(MainBoard::Instance().Receive(scissors));
    EXPECT_TRUE(StepUntil([&] { return !MainBoard::Instance().FindMergeSlot(scissors); }, kLongest)) << choice;
    EXPECT_THAT(complaints_, ElementsAre(HasSubstr(log)));
  }
}

TEST_F(BotTest, StopsAtAnOrderAsSoonAsItIsShown) {
  constexpr double kLongest = 5;
  Begin();
  GoToCounter();
  AutoRunGame::Setting::TargetOrderId.Set(Orders().Line().LastShowOrders().front()->OrderId);
  AutoRunGame& bot = StartBot();
  EXPECT_TRUE(StepUntil([&] { return !bot.IsRunning(); }, kLongest));
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm<MergeItemDialog>(); }, kLongest));
  EXPECT_EQ(Orders().Model().FinishOrderCount, 0);
}

TEST_F(BotTest, StopsAndReportsWhenStuck) {
  constexpr double kLongest = 60;
  Begin();
  ASSERT_TRUE(Sees("PlayButton"));
  engine::World::Instance().FindByName("PlayButton")->Destroy();
  std::string why;
  AutoRunGame& bot = StartBot();
  bot.Stuck.Add([&](const std::string& text) { why = text; });
  StepUntil([&] { return !why.empty(); }, kLongest);
  EXPECT_THAT(why, HasSubstr("stuck"));
  EXPECT_FALSE(bot.IsRunning());
}

}  // namespace
}  // namespace game
