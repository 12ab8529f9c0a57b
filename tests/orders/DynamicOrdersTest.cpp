#include <map>
#include <set>

#include "game/chapter/line/StoryLineManager.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/player/profile/RFMHelper.h"
#include "orders/OrdersTest.h"

namespace game {
namespace {

class DynamicOrdersTest : public OrdersTest {
 protected:
  static constexpr int kFamilies[] = {1, 2, 3, 4, 5, 6, 7, 17, 18, 19, 20, 23};

  // Sets up random boxes on the board and in the storage, and a random task and merge level.
  static void AnyState() {
    engine::Random& random = engine::Random::Instance();
    ClearBoard();
    MergeModel& owned = ProxyManager::Get<MergeProxy>()->Model();
    owned.storedItems.clear();
    for (const int family : kFamilies) {
      const bool isFirst = family == 1;
      if (!isFirst && random.Range(0, 2) == 0) continue;
      const DRMergeItem& box = *ItemConfig::GetMergeItem(family, random.Range(1, ItemConfig::GetMaxLevel(family) + 1));
      if (random.Range(0, 4) == 0) {
        owned.storedItems.push_back(New(box.ConfigId));
      } else {
        Put(box.ConfigId);
      }
    }
    const auto& tasks = RequireTable<DRMOrderBoxWeight>().All();
    User().Model().FinishTaskIDs = {tasks[static_cast<size_t>(random.Range(0, std::ssize(tasks)))]->Value};
    User().Model().MergeLevel = random.Range(1, 60);
    Orders().OrderRules().OnEnterLevel();
  }
};

TEST_F(DynamicOrdersTest, EveryOrderIsFeasibleAndPaysItsValue) {
  constexpr int kOrders = 100'000, kOfOneState = 100;
  constexpr double kMostlyNear = 0.9;
  engine::Random& random = engine::Random::Instance();
  int near = 0;
  std::map<size_t, int> counts;
  for (int i = 0; i < kOrders; ++i) {
    if (i % kOfOneState == 0) AnyState();
    const int value = random.Range(200, 4000);
    const MergeOrderRules::Contents contents = Orders().OrderRules().Calculate(100061 + i % kOfOneState, value);
    const std::vector<std::string> items = engine::Split(contents.items, ',');
    ASSERT_TRUE(items.size() >= 1 && items.size() <= 3) << contents.items;
    float worth = 0;
    for (const std::string& item : items) {
      const int box = BoxItemRules::GetOriginBoxTypeByItemType(item);
      ASSERT_TRUE(ProxyManager::Get<MergeProxy>()->HasItemAll(box)) << item << " of " << contents.items;
      ASSERT_GT(MergeItemUtils::GetItemCurrentValue(item), 0) << item;
      worth += MergeItemUtils::GetItemCurrentValue(item);
    }
    ASSERT_NEAR(contents.rewardCoin, MergeOrderRules::GetCoinRewardByValue(worth), 1) << contents.items;
    near += std::abs(worth - static_cast<float>(value)) <= std::max(100.0f, 0.1f * static_cast<float>(value));
    ++counts[items.size()];
  }
  EXPECT_GT(near, kOrders * kMostlyNear);
  for (const size_t count : {1, 2, 3}) EXPECT_GT(counts[count], kOrders / 50) << count;
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(DynamicOrdersTest, ChoosesBoxesByWeight) {
  constexpr int kOrders = 20'000, kTask = 205;  // weights: A 40, B 30, Y 30, C 20
  constexpr int kFitsAll = 20;
  ClearBoard();
  for (const char* box : {"A1_03", "B1_03", "Y1_03", "C1_03", "D1_03"}) Put(box);
  User().Model().FinishTaskIDs = {kTask};
  User().Model().MergeLevel = 12;
  Orders().OrderRules().OnEnterLevel();
  std::map<int, double> asked;
  for (int i = 0; i < kOrders; ++i) {
    const std::vector<std::string> items = engine::Split(Orders().OrderRules().Calculate(i, kFitsAll).items, ',');
    for (const std::string& item : items) {
      asked[BoxItemRules::GetOriginBoxTypeByItemType(item)] += 1.0 / static_cast<double>(items.size()) / kOrders;
    }
  }
  EXPECT_EQ(asked.count(4), 0) << "the task for this box isn't finished yet";
  EXPECT_GT(asked[1], asked[2]);
  EXPECT_GT(asked[2], asked[3]);
  EXPECT_NEAR(asked[2], asked[23], 0.08);
  EXPECT_GT(asked[3], 0.08);
}

TEST_F(DynamicOrdersTest, OrderThatCanNotBeMadeAsksForTheFallback) {
  ClearBoard();
  const MergeOrderRules::Contents contents = Orders().OrderRules().Calculate(100061, 500);
  EXPECT_EQ(contents.items, "A2_15") << "the player owns no box";
  EXPECT_EQ(contents.rewardCoin, 1);
  EXPECT_THAT(complaints_, testing::Contains("GetBoxByValue() lstWeights is empty! orderId: 100061"));
}

TEST_F(DynamicOrdersTest, ValueCanIgnoreThePurchaseGroup) {
  constexpr int kGroupWithoutRow = 1;
  Put("A1_03");
  User().Model().FinishTaskIDs = {205};
  RFMHelper::Instance().SetRFMManually(kGroupWithoutRow, kGroupWithoutRow);
  Orders().OrderRules().Calculate(100061, 500, true);
  EXPECT_THAT(complaints_, testing::IsEmpty());
  Orders().OrderRules().Calculate(100061, 500);
  EXPECT_THAT(complaints_, testing::Contains(testing::HasSubstr("DRMOrderNewRFM")));
}

// A profile loaded from an account may know the chapter but none of its tasks.
TEST_F(DynamicOrdersTest, UnlocksBoxesByChapterWhenTasksAreMissing) {
  constexpr int kWishes = 200;
  ClearBoard();
  for (const char* box : {"A1_03", "B1_03", "Y1_03"}) Put(box);
  User().Model().FinishTaskIDs.clear();
  const struct {
    int chapter;
    bool asksOthers;
  } kCases[] = {{30001, false}, {30003, true}};
  for (const auto& one : kCases) {
    StoryLineManager::Instance().UpdateStoryLine(one.chapter);
    Orders().OrderRules().OnEnterLevel();
    bool asksOthers = false;
    for (int i = 0; i < kWishes; ++i) {
      asksOthers |= Orders().OrderRules().Calculate(i, 20).items.find_first_of("BY") != std::string::npos;
    }
    EXPECT_EQ(asksOthers, one.asksOthers) << one.chapter;
  }
}

TEST_F(DynamicOrdersTest, NewBoxAppearsInTheNextOrders) {
  ClearBoard();
  for (const char* box : {"A1_03", "B1_03", "W1_03"}) Put(box);
  User().Model().FinishTaskIDs = {210};  // asks for W in 3 orders
  Orders().OrderRules().OnEnterLevel();
  EventManager::Instance().NotifyEvent(EventId::TaskFinished, {210});
  for (int order = 1; order <= 3; ++order) {
    const std::string items = Orders().OrderRules().Calculate(order, 60).items;
    EXPECT_THAT(items, testing::HasSubstr("W")) << order;
  }
}

TEST_F(DynamicOrdersTest, RestartKeepsCalculatedOrders) {
  ClearBoard();
  Put("A1_03");
  constexpr int kFirst = 100001, kLater = 100070, kOfBoutiqueDay = 4001;
  const std::string items = Orders().Dynamic().GetDynamicOrderNeedItemString(*OrderConfig::Get(kLater));
  const int coins = Orders().Dynamic().GetRewardCoin(*OrderConfig::Get(kLater));
  DataSavingHelper::FlushAll();
  Begin();
  const DRMergeOrder& order = *OrderConfig::Get(kLater);
  EXPECT_EQ(Orders().Dynamic().GetDynamicOrderNeedItemString(order), items);
  EXPECT_EQ(Orders().Dynamic().GetRewardCoin(order), coins);
  Orders().GetOrderData(kLater, true);
  for (const int served : {kFirst, kOfBoutiqueDay}) Orders().GetOrderData(served, true)->IsDone = true;
  EXPECT_EQ(Orders().MaxFinishOrderId(), kFirst);
  Orders().Dynamic().CheckDynamicOrderCreateTooEarly();
  EXPECT_FALSE(Orders().Dynamic().HashDynamicInfo(kLater)) << "the order is still far ahead";
}

// Such an order may come early, for an item that was on the board from the beginning.
TEST_F(DynamicOrdersTest, RewardIsFixedOnceItsBoxIsOwned) {
  ClearBoard();
  Put("A1_01");
  const DRMergeOrder& order = *OrderConfig::Get(100025);
  ASSERT_EQ(order.NeedItemsStr, "B2_04");
  EXPECT_EQ(Orders().Dynamic().GetRewardCoin(order), 1);
  ProxyManager::Get<MergeProxy>()->Model().storedItems.push_back(New("B1_01"));
  const int coins = Orders().Dynamic().GetRewardCoin(order);
  EXPECT_GT(coins, 1);
  Put("B1_04");
  EXPECT_EQ(Orders().Dynamic().GetRewardCoin(order), coins) << "the reward doesn't change any more";
}

TEST_F(DynamicOrdersTest, TinyTargetTakesWhatNobodyNeeds) {
  ClearBoard();
  Shown();  // these orders want items of the type A2
  for (const char* item : {"Y1_04", "A2_05", "Y2_04", "Y2_05", "Y2_06"}) Put(item);
  EXPECT_FALSE(Orders().OrderRules().OptimizeTinyOrderTarget()) << "there is room enough on the board";
  while (MainBoard::Instance().IsHadEmptySlot()) Put("A1_01");
  MergeStorageManager::Instance().TryPutIntoStorage(New("Y2_05"));
  const auto target = Orders().OrderRules().OptimizeTinyOrderTarget();
  ASSERT_TRUE(target);
  EXPECT_THAT(target->lstItems, testing::ElementsAre("Y2_04", "Y2_05", "Y2_05")) << "with Y2_06 it would be too much";
  EXPECT_GT(target->rewardCoin, MergeOrderRules::GetCoinRewardByConfigId("Y2_05"));
  EXPECT_EQ(target->rewardCoin,
            MergeOrderRules::GetCoinRewardByValue(MergeItemUtils::GetItemCurrentTotalValue(target->lstItems)));
}

}  // namespace
}  // namespace game
