#include <set>

#include "engine/store/Store.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/orders/OrderTerms.h"
#include "orders/OrdersTest.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr int kFirst = 100001;  // wants A2_02 and pays 6

using ServingTest = OrdersTest;

TEST_F(ServingTest, TakesBoardItemsFirstAndNeverLockedOnes) {
  ClearBoard();
  Put("A2_02").itemStatus->itemMoveable = false;
  Board::Cell& locked = Put("A2_02");
  locked.blocked = true;
  MergeStorageManager::Instance().TryPutIntoStorage(New("A2_02"));
  Board::Cell& free = Put("A2_02");

  const ShownOrder order = Order(kFirst);
  const int coins = Coins();
  const std::optional<ServeResult> first = Serve(order);
  ASSERT_TRUE(first);
  EXPECT_EQ(first->pieces.front().cell, &free);
  EXPECT_EQ(Coins(), coins + 60);

  const std::optional<ServeResult> second = Serve(order);
  ASSERT_TRUE(second) << "storage has another one";
  EXPECT_EQ(second->pieces.front().cell, nullptr);

  EXPECT_FALSE(Serve(order)) << "items that can't be moved don't count";
  EXPECT_EQ(Coins(), coins + 120);
  EXPECT_FALSE(locked.IsEmpty());
}

TEST_F(ServingTest, IncompleteOrderTakesNoItems) {
  ClearBoard();
  for (const int id : {100001, 100002}) ServeWithGifts(Order(id));
  const ShownOrder order = Order(100003);
  ASSERT_THAT(order.needs, ElementsAre("A2_02", "A2_01"));
  Put("A2_02");
  EXPECT_TRUE(MergeOrderProxy::IsNeedItemCollectDone(0, order.needs));
  EXPECT_FALSE(MergeOrderProxy::IsNeedItemCollectDone(1, order.needs));
  EXPECT_FALSE(Serve(order));
  EXPECT_EQ(OnBoard("A2_02"), 1);
}

TEST_F(ServingTest, RepeatedItemsAreCountedSeparately) {
  ClearBoard();
  Put("A2_03");
  MergeStorageManager::Instance().TryPutIntoStorage(New("A2_03"));
  const MergeOrderProxy::ConfigIds needs{"A2_03", "A2_03", "A2_03"};
  EXPECT_TRUE(MergeOrderProxy::IsNeedItemCollectDone(0, needs));
  EXPECT_TRUE(MergeOrderProxy::IsNeedItemCollectDone(1, needs));
  EXPECT_FALSE(MergeOrderProxy::IsNeedItemCollectDone(2, needs));
}

TEST_F(ServingTest, ItemRewardsWaitForRoomOnTheBoard) {
  ClearBoard();
  for (int id = kFirst; id <= 100006; ++id) ServeWithGifts(Order(id));
  EXPECT_THAT(BoardHooks::Instance().WaitingRewards(), ElementsAre("A1_01"));
  while (MainBoard::Instance().IsHadEmptySlot()) Put("A2_01");
  EXPECT_FALSE(Orders().TakeOrderReward());
  MainBoard::Instance().Remove(MainBoard::Instance().Cells()[9]);
  engine::Store::Instance().Flush();
  EXPECT_EQ(Orders().TakeOrderReward(), &MainBoard::Instance().Cells()[9]);
  EXPECT_THAT(ProxyManager::Instance().Unsaved(), testing::IsEmpty())
      << "if the game were killed now, the item would be in both places";
  EXPECT_EQ(OnBoard("A1_01"), 1);
  EXPECT_TRUE(Orders().Model().OrderReward.empty());
}

TEST_F(ServingTest, TreasureBoxesMatchTheirPreview) {
  ClearBoard();
  Put("A1_04");
  Put("B1_04");
  const std::vector<std::string> shown = Boxes::DefineAndGetTreasureBoxPool(MergeItemType::TreasureBox, 1);
  PlayerHooks::Instance().AddOrderReward({"O1_01", GetSourceInfo::Get("Mall"), 20});
  for (int i = 0; i < 20; ++i) {
    const Board::Cell* cell = Orders().TakeOrderReward();
    ASSERT_TRUE(cell) << i;
    EXPECT_EQ(cell->itemStatus->treasureItems, shown);
  }
}

TEST_F(ServingTest, TreasureBoxesWithoutPreviewDiffer) {
  constexpr int kBoxes = 5;
  ClearBoard();
  Put("A1_04");
  Put("B1_04");
  PlayerHooks::Instance().AddOrderReward({"O1_01", GetSourceInfo::Get("Mall"), kBoxes});
  std::set<std::vector<std::string>> contents;
  for (int i = 0; i < kBoxes; ++i) contents.insert(Orders().TakeOrderReward()->itemStatus->treasureItems);
  EXPECT_FALSE(contents.contains({}));
  EXPECT_GT(contents.size(), 1u);
}

// The bonus has its own reward numbers: 1 is gems, 2 energy, 3 coins.
TEST_F(ServingTest, PaysTimeBonusUntilItsDeadline) {
  ClearBoard();
  constexpr int kWithBonus = 100034;  // 3600 s, 2 gems and 100 coins
  Orders().GetOrderData(kWithBonus, true);
  const DRMergeOrder& row = *OrderConfig::Get(kWithBonus);
  engine::Clock& clock = engine::Clock::Instance();
  const engine::UnixTime start = clock.UnixMs();
  const struct {
    const char* when;
    int64_t seconds;
    int gems, coins;
  } kCases[] = {{"in time", 3599, 2, 100},
                {"too late", 3600, 0, 0},
                {"with the clock set back", -86400, 2, 100},
                {"an hour after that", -86400 + 3600, 0, 0}};
  for (const auto& one : kCases) {
    clock.SetUnixMs(start + std::chrono::seconds(one.seconds));
    const TimeBonus bonus = TimeBonusOf({.orderId = kWithBonus, .row = &row});
    EXPECT_EQ(bonus.gems, one.gems) << one.when;
    EXPECT_EQ(bonus.coins, one.coins) << one.when;
    EXPECT_LE(OrderTerms::GetTimeRewardLeftSeconds(row), row.TimeLimit) << one.when;
  }
}

TEST_F(ServingTest, TimeBonusStartsWhenTheGuestArrives) {
  constexpr int kWithBonus = 100020, kBefore = 100016;
  ClearBoard();
  User().Model().MergeLevel = 14;
  for (int id = kFirst; id < kBefore; ++id) ServeWithGifts(Order(id));
  ASSERT_THAT(Shown(), testing::Not(testing::Contains(kWithBonus)));
  engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMs() + std::chrono::hours(1));
  ServeWithGifts(Order(kBefore));
  ASSERT_THAT(Shown(), testing::Contains(kWithBonus));
  const DRMergeOrder& row = *OrderConfig::Get(kWithBonus);
  EXPECT_EQ(OrderTerms::GetTimeRewardLeftSeconds(row), row.TimeLimit);
}

TEST_F(ServingTest, TinyOrdersOfOldGamesCanBeServed) {
  ClearBoard();
  TinyOrders& tiny = Orders().Tiny();
  Orders().Model().TinyOrders = {{.NeedItems = {"A2_05"}, .RewardCoin = 30}};
  EXPECT_THAT(BoardHooks::Instance().NeededItems(), testing::Contains("A2_05"));
  EXPECT_THAT(BoardHooks::Instance().NeededByMainOrders(), testing::Not(testing::Contains("A2_05")));
  tiny.OnTinyOrderDisplayed();
  const TinyOrderData* order = tiny.GetTinyOrder(TinyOrderData::kTiny);
  ASSERT_TRUE(order && order->Displayed);
  EXPECT_EQ(order->DisplayTime, TimeUtils::GetTimeStampSeconds());
  const int coins = Coins();
  ServeWithGifts({.orderId = order->OrderId, .kind = ShownOrder::Kind::Tiny, .needs = order->NeedItems, .coins = 30});
  EXPECT_EQ(Coins(), coins + 30);
  EXPECT_FALSE(tiny.GetTinyOrder(TinyOrderData::kTiny));
}

// Each order only comes once the player has the boxes for it, so its coins are known from the start.
TEST_F(ServingTest, EveryGuestPaysWhatTheItemsAreWorth) {
  constexpr int kLast = 100060;
  User().Model().MergeLevel = 14;
  User().Model().FinishTaskIDs = {205};
  for (ShownOrder order = OrdersAtCounter().front(); order.orderId <= kLast; order = OrdersAtCounter().front()) {
    EXPECT_GT(order.coins, 1) << order.orderId;
    ServeWithGifts(order);
  }
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(ServingTest, WaitingRewardsAreFoundByTypeUntilAllIsCleared) {
  const int type = ItemConfig::GetMergeItem("A2_03")->ItemType;
  EXPECT_EQ(Orders().GetItemMaxLevelInReward(type), -1);
  for (const char* item : {"A2_02", "A2_03", "A2_01"}) Orders().AddOrderReward({item, GetSourceInfo::Get("Mall")});
  ASSERT_TRUE(Orders().HasItemInOrderReward(type));
  EXPECT_EQ(Orders().GetItemInOrderReward(type)->ConfigId, "A2_02");
  EXPECT_EQ(Orders().GetItemMaxLevelInReward(type), 3);
  ServeWithGifts(Order(100001));
  Orders().ClearMergeOrderProxyData();
  EXPECT_FALSE(Orders().HasItemInOrderReward(type));
  EXPECT_FALSE(Orders().IsOrderDone(100001));
}

}  // namespace
}  // namespace game
