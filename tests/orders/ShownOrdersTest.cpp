#include "game/analytics/records/Snapshot.h"
#include "game/orders/state/ExpressionEvaluator.h"
#include "game/player/profile/StatusProxy.h"
#include "orders/OrdersTest.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

using ShownOrdersTest = OrdersTest;

TEST_F(ShownOrdersTest, OrderQueueAdvancesAndGrowsWithLevel) {
  ClearBoard();
  EXPECT_THAT(Shown(), ElementsAre(100001, 100002));
  ServeWithGifts(Order(100002));
  EXPECT_THAT(Shown(), ElementsAre(100001, 100003));
  User().Model().MergeLevel = 4;
  EXPECT_THAT(Shown(), ElementsAre(100001, 100003, 100004, 100005));
  Begin();
  EXPECT_EQ(Shown().front(), 100001) << "also after a restart";
}

TEST_F(ShownOrdersTest, OrdersWaitUntilTheirBoxIsEarned) {
  ClearBoard();
  User().Model().MergeLevel = 14;
  for (int id = 100001; id <= 100015; ++id) ServeWithGifts(Order(id));
  EXPECT_THAT(Shown(), Not(Contains(100018))) << "the order before it isn't done";
  ServeWithGifts(Order(100016));
  EXPECT_THAT(Shown(), Contains(100018));
}

TEST_F(ShownOrdersTest, ConditionsMatchWholeOrderIds) {
  const struct {
    const char* condition;
    bool holds;
  } kCases[] = {
      {"2003", true},
      {"2001/2002&2003", false},
      {"(2001/2003)&2003", true},
      {"200", false},
      {"2003&200", false},
      {"2003&", false},
      {"(2003", false},
      {"2003)", true},
      {"2003a", false},
      {"2003&/2003", false},
      {"200/20034", false},
      {" 2003 & 2003 ", true},
      {"a", false},
      {"", false},
  };
  for (const auto& one : kCases) {
    EXPECT_EQ(ExpressionEvaluator::HasFinishPreOrder(one.condition, [](int id) { return id == 2003; }), one.holds)
        << one.condition;
  }
  for (const char* mistake :
       {"Unexpected end of expression", "Invalid character in expression: a", "Unexpected token in expression: ||"}) {
    EXPECT_THAT(complaints_, Contains(testing::HasSubstr(mistake)));
  }
}

TEST_F(ShownOrdersTest, WalkInsComeWhenTheirItemsAreReady) {
  constexpr int kWalkIn = 1003;  // wants A2_04, B2_04 and Y2_04
  ClearBoard();
  Put("A2_04");
  Put("B2_04");
  EXPECT_THAT(Shown(), Not(Contains(kWalkIn)));
  Put("Y2_04");
  EXPECT_THAT(Shown(), Contains(kWalkIn));
  EXPECT_EQ(Orders().Line().CurrentMaxShowNum(), Orders().Line().CurrentRealOrderShowNum() + 1);
  const ShownOrder order = Order(kWalkIn);
  ASSERT_TRUE(Serve(order));
  EXPECT_THAT(Shown(), Not(Contains(kWalkIn)));
  for (const std::string& need : order.needs) Put(need);
  EXPECT_THAT(Shown(), Contains(kWalkIn));
  EXPECT_EQ(ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Get("1003"), 1) << "a known guest";
}

TEST_F(ShownOrdersTest, BoardItemUnlocksARepeatingOrder) {
  constexpr int kOpened = 3001;  // opened by M1_01
  ClearBoard();
  EXPECT_THAT(Shown(), Not(Contains(kOpened)));
  MainBoard::Instance().Receive(New("M1_01"));
  const ShownOrder order = Order(kOpened);
  EXPECT_THAT(order.needs, ElementsAre("A2_04"));
  EXPECT_EQ(order.coins, 150);
  ServeWithGifts(order);
  for (const int id : {100001, 100002, 100003}) {
    EXPECT_THAT(Shown(), Not(Contains(kOpened)));
    ServeWithGifts(Order(id));
  }
  EXPECT_THAT(Shown(), Contains(kOpened));
}

TEST_F(ShownOrdersTest, NewBoardItemsBringOrdersAtOnce) {
  ClearBoard();
  Put("A1_01");
  Shown();
  Board::Cell& inTable = Put("B2_04");  // 100025 asks for exactly this
  Orders().NewItemOrders().CreatePreOrder("B2_04");
  EXPECT_THAT(Shown(), Contains(100025));
  MainBoard::Instance().Remove(inTable);
  EXPECT_THAT(Shown(), Not(Contains(100025)));

  Put("A2_09");
  Orders().NewItemOrders().CreatePreOrder("A2_09");
  ASSERT_THAT(Shown(), Contains(-2001));
  const ShownOrder order = Order(-2001);
  EXPECT_EQ(order.coins, MergeOrderRules::GetCoinRewardByValue(MergeItemUtils::GetItemCurrentValue("A2_09")));
  ASSERT_TRUE(Serve(order));
  EXPECT_THAT(Shown(), Not(Contains(-2001)));
}

TEST_F(ShownOrdersTest, TellsForOrdersOfAllKindsWhetherTheyCanBeServed) {
  ClearBoard();
  MergeOrderModel& model = Orders().Model();
  model.PreOrders = {{.OrderId = -2001, .NeedItems = {"B2_01"}}};
  model.DirectDoneOrderData.DirectDoneOrders = {{.OrderId = -3998, .NeedItems = {"C2_01", "C2_01"}}};
  model.TempMergeOrderDatas = {{.OrderId = 3001, .NeedItems = {"A3_02"}}};
  const struct {
    int orderId;
    const char* item;
  } kCases[] = {{100001, "A2_02"}, {-2001, "B2_01"}, {-3998, "C2_01"}, {3001, "A3_02"}};
  for (const auto& one : kCases) {
    Put(one.item);
    const bool needsTwo = one.orderId == -3998;
    EXPECT_EQ(Orders().IsOrderCanBeDone(one.orderId), !needsTwo) << one.orderId;
    if (needsTwo) Put(one.item);
    EXPECT_TRUE(Orders().IsOrderCanBeDone(one.orderId)) << one.orderId;
  }
  EXPECT_FALSE(Orders().IsOrderCanBeDone(7));
}

TEST_F(ShownOrdersTest, RecordsKnowTheOrdersBeforeTheFirstVisit) {
  Orders().Model().TinyOrders = {{.NeedItems = {"A2_05"}, .RewardCoin = 30, .OrderValue = 60}};
  const std::vector<Snapshot::Order> orders = SnapShotManager::Instance().Now().orders;
  ASSERT_EQ(orders.size(), 3u);
  EXPECT_EQ(orders[0].id, "100001");
  EXPECT_EQ(orders[0].coins, 60);
  EXPECT_EQ(orders[2].id, "-1000");
  EXPECT_EQ(orders[2].value, 60);
  EXPECT_THAT(Orders().Line().GetRealOrderIdList(), ElementsAre(100001, 100002));
  EXPECT_THAT(Orders().Line().GetOrderNeedItemsConfig(100001),
              ElementsAre(ItemConfig::GetMergeItem("A2_03"), ItemConfig::GetMergeItem("A2_05")));
}

TEST_F(ShownOrdersTest, RepeatsFinalOrdersAfterTheLastOne) {
  ClearBoard();
  Put("A1_04");
  User().Model().MergeLevel = 28;
  const auto& rows = RequireTable<DRMergeOrder>().All();
  const DRMergeOrder* last = rows.back();
  for (const DRMergeOrder* row : rows) {
    if (row != last) Orders().GetOrderData(row->OrderId, true)->IsDone = true;
  }
  ServeWithGifts(Order(last->OrderId));
  const std::vector<int> shown = Shown();
  ASSERT_EQ(std::ssize(shown), Orders().Line().CurrentRealOrderShowNum());
  for (const int id : shown) EXPECT_EQ(OrderConfig::Get(id)->IsLoop, 1);
}

TEST_F(ShownOrdersTest, RepeatedOrdersStartAtTheLoopLevel) {
  ClearBoard();
  for (const DRMergeOrder* row : RequireTable<DRMergeOrder>().All()) {
    if (!MergeOrderProxy::IsTempOrder(row->OrderId)) Orders().GetOrderData(row->OrderId, true)->IsDone = true;
  }
  User().Model().MergeLevel = OrderLine::kLoopLevel - 1;
  EXPECT_THAT(Shown(), testing::IsEmpty());
  User().Model().MergeLevel = OrderLine::kLoopLevel;
  EXPECT_EQ(std::ssize(Shown()), Orders().Line().CurrentRealOrderShowNum());
}

}  // namespace
}  // namespace game
