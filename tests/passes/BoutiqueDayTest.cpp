#include "forms/FormsTest.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/passes/daily/BoutiqueDayDialog.h"

namespace game {
namespace {

class BoutiqueDayTest : public FormsTest {
 protected:
  // Sets up a boutique day that began so many days ago.
  static void Run(int days, int tickets) {
    const auto start = TimeUtils::GetToday().AddDays(-days).ToCalendar();
    BoutiqueDay().Model() = {
        .startYear = start.year, .startMonth = start.month, .startDay = start.day, .goldenTicket = tickets};
    BoutiqueDay().Save();
  }
};

TEST_F(BoutiqueDayTest, TicketsRaiseTheTrackLevel) {
  struct Case {
    int tickets, level, into, needed, reached;
  };
  constexpr Case kCases[] = {{0, 1, 0, 1, 0}, {3, 4, 0, 2, 3}, {4, 4, 1, 2, 3}, {1000, 25, 861, 12, 25}};
  for (const Case& one : kCases) {
    SCOPED_TRACE(one.tickets);
    Run(0, one.tickets);
    const auto progress = BoutiqueDay().GetBoutiqueDayProgress();
    EXPECT_EQ(std::tuple(progress.level, progress.tickets, progress.needed),
              std::tuple(one.level, one.into, one.needed));
    EXPECT_EQ(BoutiqueDay().GetReachedLevel(), one.reached);
  }
}

TEST_F(BoutiqueDayTest, PaysRewardsOnceAndGoldOnesAfterPurchase) {
  Run(0, 2);
  EXPECT_TRUE(BoutiqueDay().HasStarted()) << "it has just begun";
  const int coins = Coins(), gems = Gems();
  UIExtension::OpenUIForm<BoutiqueDayDialog>();
  hands_.Wait(0.5);
  hands_.Tap("FreeClaimButton");
  hands_.Await("RewardBtn");
  hands_.Tap("RewardBtn");
  hands_.Wait(1);
  EXPECT_EQ(Coins(), coins + 220);
  EXPECT_EQ(BoutiqueDay().NextToClaim(), 2);
  BoutiqueDay().OnPurchased();
  EXPECT_EQ(BoutiqueDay().NextToClaim(), 1);
  BoutiqueDay().Claim(1, TrackSide::Paid);
  EXPECT_EQ(Gems(), gems + 2);
  EXPECT_FALSE(BoutiqueDay().CanClaim(1, TrackSide::Paid));
}

TEST_F(BoutiqueDayTest, EndsAfterSevenDaysAndPaysRewards) {
  MainBoard& board = MainBoard::Instance();
  const auto count = [&] { return board.FindMovableItemsByConfigId("N1_01").size(); };
  board.AddBoutiqueDayItems();
  ASSERT_EQ(count(), 1u);
  while (board.IsHadEmptySlot()) board.Place(MakeItem(MergeItemType::Cash, 1, MergeItemSource::Other, kOtherSource));
  board.AddBoutiqueDayItems();
  EXPECT_THAT(things_, testing::ElementsAre("N1_01")) << "on a full board it waits beside the orders";
  Run(6, 2);
  BoutiqueDayEndDialog::EndRun();
  EXPECT_TRUE(BoutiqueDay().HasStarted());

  Run(7, 2);
  BoutiqueDay().Claim(1, TrackSide::Free);
  const int energy = Energy(), gems = Gems(), coins = Coins();
  BoutiqueDayEndDialog::EndRun();
  BoutiqueDayEndDialog::EndRun();
  hands_.Wait(0.5);
  EXPECT_EQ(Energy(), energy + 25) << "before anybody has tapped";
  hands_.Back();
  hands_.Await("RewardBtn");
  EXPECT_EQ(Gems(), gems + 10);
  EXPECT_EQ(Coins(), coins + 240) << "the second level's reward, which was never claimed";
  EXPECT_EQ(count(), 0u);
  EXPECT_EQ(BoutiqueDay().Model().goldenTicket, 0);
}

TEST_F(BoutiqueDayTest, LatePaymentStillGivesTheGoldRow) {
  Run(6, 2);
  UIExtension::OpenUIForm<BoutiqueDayUnlockDialog>();
  hands_.Wait(0.5);
  hands_.Tap("BuyButton");
  hands_.Wait(0.5);
  hands_.ShiftClock(24);
  BoutiqueDayEndDialog::EndRun();
  const int gems = Gems();
  hands_.Tap("YesBtn");
  hands_.Wait(0.5);
  EXPECT_EQ(Gems(), gems + 2 + 2 + 10) << "two levels, and the present at the end";
  EXPECT_EQ(BoutiqueDay().Model().startDay, 0);
}

}  // namespace
}  // namespace game
