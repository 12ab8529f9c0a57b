#include "forms/FormsTest.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/passes/gifts/EndlessGiftProxy.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

namespace Gifts = EndlessGiftManager;

// Five gifts on weekdays, of which the last two repeat, and one at weekends.
std::vector<DREndlessGift> Chains() {
  const auto gift = [](int id, int chain, int cycle) {
    return DREndlessGift{.Id = id,
                         .EventId = chain,
                         .Type = Gifts::Free,
                         .RewardType = "2",
                         .RewardNum = engine::ToText(id),
                         .RandomReward = "null",
                         .RandomRewardNum = "null",
                         .CycleIndex = cycle};
  };
  std::vector<DREndlessGift> rows = {gift(1, 1, -1), gift(2, 1, -1), gift(3, 1, -1),
                                     gift(4, 1, 1),  gift(5, 1, 0),  gift(6, 2, 0)};
  rows[4].RandomReward = "3,1/3", rows[4].RandomRewardNum = "7,8/9";
  return rows;
}

class GiftsTest : public PlayerTest {
 protected:
  GiftsTest()
      : PlayerTest([] {
          LoadTable(Chains());
          LoadTable<DRTaskList>(
              {{.Id = 21, .UnlockCost = 1}, {.Id = 22, .UnlockCost = 60}, {.Id = 23, .UnlockCost = 1000}});
          LoadTable<DRABExperience>({{.Id = 1, .Div = "div_piggy_bank", .ExpGroup = 1, .OffLineAndroid = 1}});
          ProxyManager::Instance().Register<EndlessGiftProxy>();
          ProxyManager::Instance().Register<PiggyBankProxy>();
        }) {
    GoToMay(5, 12);  // a Monday
  }
  static std::vector<int> Next(int count) {
    std::vector<int> ids;
    for (const Gifts::Gift& gift : Gifts::Next(count)) ids.push_back(gift.row->Id);
    return ids;
  }
  static void Take() { Gifts::ReceiveReward(Gifts::Next(1).front()); }
};

TEST_F(GiftsTest, GiftsComeOnceThenTheLastOnesRepeat) {
  using testing::ElementsAre;
  EXPECT_THAT(Next(8), ElementsAre(1, 2, 3, 4, 5, 5, 4, 5));
  for (int taken = 0; taken < 4; ++taken) Take();
  const Gifts::Gift fifth = Gifts::Next(1).front();
  const int coins = Coins(), gems = Gems();
  Gifts::ReceiveReward(fifth);
  EXPECT_EQ(Coins(), coins + 5);
  EXPECT_EQ(Gems(), gems + 7) << "the extras of the first round";
  EXPECT_THAT(Next(3), ElementsAre(5, 4, 5));
  EXPECT_EQ(Gifts::Next(1).front().rewards.back().Num, 9) << "those of the second";
  Take();
  Gifts::ReceiveReward(fifth);
  EXPECT_EQ(Gems(), gems + 7 + 9) << "a free gift is taken once";
}

TEST_F(GiftsTest, WeekendsHaveTheirOwnGiftChain) {
  Take();
  EXPECT_EQ(Gifts::GetCountDown(), 4.5 * TimeUtils::DaySeconds);
  GoToMay(9, 18);
  EXPECT_EQ(Gifts::GetCountDown(), 6 * TimeUtils::HourSeconds);
  const RewardList rewards = Gifts::Next(1).front().rewards;
  DREndlessGift bought = *Gifts::Next(1).front().row;
  EXPECT_EQ(bought.Id, 2);

  Restart();
  GoToMay(10, 12);
  EXPECT_EQ(Next(1), std::vector{6}) << "also when the game was not running at midnight";
  const int coins = Coins();
  bought.Type = Gifts::ForMoney;
  Gifts::ReceiveReward({&bought, rewards});
  EXPECT_EQ(Coins(), coins + 2) << "whoever has paid gets it, whatever the clock says";
  EXPECT_EQ(ProxyManager::Get<EndlessGiftProxy>()->Model().CurrIndex, 0);
  GoToMay(12, 12);
  EXPECT_EQ(Next(1), std::vector{1});
  ProxyManager::Get<EndlessGiftProxy>()->Model().CurrIndex = -3;
  EXPECT_EQ(Next(1), std::vector{1}) << "a damaged save";
}

TEST_F(FormsTest, NextGiftTakesThePlaceOfTheLast) {
  const auto open = [this] {
    UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog);
    hands_.Wait(1);
  };
  for (const bool reopens : {false, true}) {
    SCOPED_TRACE(reopens);
    ProxyManager::Get<EndlessGiftProxy>()->Model().CurrIndex = 0;
    open();
    const engine::SceneObject& first = *engine::World::Instance().FindByName("temple");
    const float place = first.Place().World().y;
    hands_.Tap("Button");
    hands_.Await("RewardBtn");
    hands_.Wait(0.5);
    hands_.Tap("RewardBtn");
    while (first.Place().Scale().x == 1) hands_.Step();
    if (reopens) {
      UIExtension::CloseUIForm(UIFormType::EndlessGiftDialog);
      open();
    } else {
      hands_.Wait(4);
    }
    EXPECT_FLOAT_EQ(first.Place().World().y, place);
    EXPECT_FLOAT_EQ(first.Place().Scale().x, 1);
    UIExtension::CloseUIForm(UIFormType::EndlessGiftDialog);
  }
}

class PiggyBankTest : public GiftsTest {
 protected:
  PiggyBankTest() { User().SetMergeLevel(6); }
  static void Finish(int task) { EventManager::Instance().NotifyEvent(EventId::TaskFinished, {task}); }
};

TEST_F(PiggyBankTest, FillsForTwoDaysAndOpensOnce) {
  Finish(22);
  EXPECT_EQ(PiggyBank().Model().diamondCount, 0) << "nobody has seen it yet";
  ASSERT_TRUE(PiggyBank().OnPiggyBankShown());
  constexpr std::pair<int, int> kMeals[] = {{21, 0}, {22, 6}, {23, 50}};
  for (const auto& [task, gems] : kMeals) {
    Finish(task);
    EXPECT_EQ(PiggyBank().AddedDiamond(), gems) << task;
  }
  PiggyBank().AddDiamond(734);
  Finish(23);
  EXPECT_EQ(PiggyBank().AddedDiamond(), 10) << "it is full";

  Restart();
  GoToMay(5, 13);
  PassSeconds(-int64_t{400} * TimeUtils::DaySeconds);
  EXPECT_EQ(PiggyBank().GetCountDown(), 2 * TimeUtils::DaySeconds) << "the clock was ahead";
  const int before = Gems();
  for (int i = 0; i < 2; ++i) PiggyBank().OnPiggyBankPurchased();
  EXPECT_EQ(Gems(), before + 800);
  EXPECT_FALSE(PiggyBank().IsPiggyBankEnabled());
}

TEST_F(PiggyBankTest, ExpiresAfterTwoDays) {
  ASSERT_TRUE(PiggyBank().OnPiggyBankShown());
  PassSeconds(2 * TimeUtils::DaySeconds - 1);
  EXPECT_TRUE(PiggyBank().IsPiggyBankEnabled());
  PassSeconds(1);
  EXPECT_FALSE(PiggyBank().OnPiggyBankShown());
}

}  // namespace
}  // namespace game
