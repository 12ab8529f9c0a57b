#include <cmath>

#include "game/data/rows/StoryRows.h"
#include "orders/OrdersTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// A player of level 5 whose next task costs 1000 coins, with three items that nobody wants.
class HeartOrdersTest : public OrdersTest {
 protected:
  HeartOrdersTest() { Prepare(); }

  void Prepare() {
    BoardHooks::Instance().NextTask = [this] { return &task_; };
    User().Model().MergeLevel = 5;
    ClearBoard();
    Put("A1_03");
    Put("B1_03");
    int64_t minute = 0;
    for (const char* old : {"B2_04", "B2_05", "B2_03"}) {
      Put(old).itemStatus->CreateTime = engine::DateTime::Now().AddSeconds(-3600 + 60 * ++minute);
    }
    Shown();
  }
  static std::vector<TinyOrderData>& HeartOnes() { return Orders().Model().DirectDoneOrderData.DirectDoneOrders; }
  // Serves a guest with an ordinary order.
  static void ServeResult(int value, bool couldBeDoneAtOnce = false) {
    const ShownOrder order{.orderId = 100001, .needs = {"A2_02"}, .couldBeDoneAtOnce = couldBeDoneAtOnce};
    Orders().SubOrderManager().OnOrderPrepareCommit(order);
    Orders().SubOrderManager().OnOrderCommit(order, value);
  }

  DRTaskList task_{.UnlockCost = 1000};
};

TEST_F(HeartOrdersTest, FullBoardBringsHeartOrdersOnceADay) {
  Orders().SubOrderManager().OnEnterMergeScene();
  EXPECT_THAT(HeartOnes(), IsEmpty()) << "the board isn't full";

  Begin();
  Prepare();
  while (MainBoard::Instance().IsHadEmptySlot()) Put("A2_01");
  Orders().SubOrderManager().OnEnterMergeScene();
  ASSERT_THAT(HeartOnes(), IsEmpty()) << "only the first visit of a day counts";
  engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMs() + std::chrono::days(1));
  Orders().SubOrderManager().OnEnterMergeScene();
  ASSERT_THAT(HeartOnes(), SizeIs(1));

  const ShownOrder first = Order(HeartOnes().front().OrderId);
  EXPECT_THAT(first.needs, ElementsAre("B2_04", "B2_05"));
  const float value = std::floor(MergeItemUtils::GetItemCurrentTotalValue(first.needs));
  EXPECT_EQ(first.coins, MergeOrderRules::GetCoinRewardByValue(value));
  const int coins = Coins();
  ASSERT_TRUE(Serve(first));
  EXPECT_EQ(Coins(), coins + first.coins);
  ASSERT_THAT(HeartOnes(), SizeIs(1));
  const ShownOrder second = Order(HeartOnes().front().OrderId);
  EXPECT_THAT(second.needs, ElementsAre("B2_03"));
  ASSERT_TRUE(Serve(second));
  EXPECT_THAT(HeartOnes(), IsEmpty());
}

TEST_F(HeartOrdersTest, SkipsItemsThePlayerNoLongerHas) {
  for (const bool outOfTheDrawer : {false, true}) {
    SCOPED_TRACE(outOfTheDrawer);
    Prepare();
    Orders().Model().DirectDoneOrderData = {};
    ServeResult(600);
    ASSERT_THAT(HeartOnes(), SizeIs(1));
    const auto isLast = [](Board::Cell& cell) {
      return !cell.IsEmpty() && ItemConfig::GetMergeItemStringId(*cell.itemStatus) == "B2_03";
    };
    std::vector<Board::Cell>& cells = MainBoard::Instance().Cells();
    Board::Cell& last = *std::find_if(cells.begin(), cells.end(), isLast);
    if (outOfTheDrawer) MergeStorageManager::Instance().TryPutIntoStorage(last.Take());
    HandOver("B2_03", TLog::ChessUseScene::OnOrder);
    ASSERT_TRUE(Serve(Order(HeartOnes().front().OrderId)));
    EXPECT_THAT(HeartOnes(), IsEmpty());
  }
}

TEST_F(HeartOrdersTest, SkipsItemsNeededByUpcomingOrders) {
  constexpr const char* kWanted[] = {"A2_05", "A3_01"};  // wanted by 100008 and 100010
  for (const char* wanted : kWanted) {
    Put(wanted).itemStatus->CreateTime = engine::DateTime::Now().AddSeconds(-7200);
  }
  ServeResult(600);
  ASSERT_THAT(HeartOnes(), SizeIs(1));
  for (const char* wanted : kWanted)
    EXPECT_THAT(HeartOnes().front().NeedItems, testing::Not(testing::Contains(wanted)));
}

TEST_F(HeartOrdersTest, LargeOrderTriggersHeartOrders) {
  const struct {
    int level, price, value;
    bool comes;
  } kCases[] = {{3, 1000, 600, false},  // too early in the game
                {5, 1000, 599, false}, {5, 1000, 600, true}, {8, 1000, 999, false}, {8, 1000, 1000, true},
                {8, 900, 999, true},   {5, 0, 600, false}};  // without a price nothing is cheap enough
  for (const auto& one : kCases) {
    Begin();
    Prepare();
    HeartOnes().clear();
    Orders().Model().DirectDoneOrderData = {};
    Orders().Model().OrderSubmitSeqForLowValueOrder.clear();
    Orders().Model().HighValueOrderCoolDownForDirectDoneOrder = 0;
    User().Model().MergeLevel = one.level;
    task_.UnlockCost = one.price;
    ServeResult(one.value);
    EXPECT_EQ(!HeartOnes().empty(), one.comes) << one.level << " " << one.price << " " << one.value;
  }
}

TEST_F(HeartOrdersTest, FewServableOrdersTriggerHeartOrders) {
  for (int i = 0; i < 6; ++i) ServeResult(100, i < 2);
  EXPECT_THAT(HeartOnes(), IsEmpty());
  for (int i = 0; i < 6; ++i) ServeResult(100, i < 1);
  EXPECT_THAT(HeartOnes(), SizeIs(1));
}

TEST_F(HeartOrdersTest, NotTriggeredIfNextOrderIsServable) {
  for (const bool canBeServed : {true, false}) {
    Prepare();
    ShownOrder large = Order(Shown().front());
    large.needs = {"A2_07"};
    Put("A2_07");
    const DRMergeOrder& next = *Orders().Line().OrderQueueToBeShowSoon().front();
    for (const std::string& need : MergeOrderProxy::NeedsOf(next)) {
      if (canBeServed) Put(need);
    }
    ASSERT_TRUE(Serve(large));
    EXPECT_THAT(Shown(), testing::Contains(next.OrderId));
    EXPECT_EQ(HeartOnes().empty(), canBeServed);
  }
}

}  // namespace
}  // namespace game
