#include "engine/scene/Timers.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/ItemManager.h"
#include "game/player/rewards/RewardHelper.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::Pair;

class RewardsTest : public PlayerTest {
 protected:
  RewardsTest() {
    PlayerHooks::Instance().AddOrderReward = [this](const ItemGift& gift) {
      items_.emplace_back(gift.configId, gift.count);
    };
  }
  std::vector<std::pair<std::string, int>> items_;
};

TEST_F(RewardsTest, GrantsAllRewardsFromText) {
  for (const Reward& reward : RewardHelper::GetBranchStoryRewardData("1,5; 2,30 ;3,4;A2_03,2;;A2")) {
    EXPECT_EQ(reward.exParam, "BranchStory");
    Grant(reward);
  }
  EXPECT_EQ(Energy(), 105);
  EXPECT_EQ(Power().Model().Powers.back().Source, PowerSceneType::BranchStory);
  EXPECT_EQ(Coins(), 40);
  EXPECT_EQ(Gems(), 54);
  EXPECT_THAT(items_, ElementsAre(Pair("A2_03", 2)));
  EXPECT_THAT(complaints_, testing::Contains(testing::HasSubstr("\"A2\" in the reward")));
}

TEST_F(RewardsTest, PaysAtOnceAndShowsRewardsOnLanding) {
  const int& shown = Count(EventId::CoinsChanged);
  const Flight first = Grant(RewardHelper::MakeReward("2", 30)), second = Grant(RewardHelper::MakeReward("2", 7));
  EXPECT_EQ(Coins(), 47);
  EXPECT_EQ(Flight::Shown(Counter::Coins), 10);
  first.Land();
  first.Land();
  EXPECT_EQ(Flight::Shown(Counter::Coins), 40);
  EXPECT_EQ(shown, 1);
}

TEST_F(RewardsTest, InterruptedFlightLosesNoReward) {
  const int& shown = Count(EventId::DiamondsChanged);
  engine::SceneObject& picture = engine::World::Instance().Root().AddChild("Gem");
  engine::Timers::Instance().After(picture, 1, [flight = Grant(RewardHelper::MakeReward("3", 5))] { flight.Land(); });
  Step();
  EXPECT_EQ(shown, 0);
  picture.Destroy();
  Step(2);
  EXPECT_EQ(shown, 1);
  EXPECT_EQ(Flight::Shown(Counter::Diamonds), 55);

  const Flight flying = Grant(RewardHelper::MakeReward("3", 5));
  engine::Store::Instance().Flush();
  KillAndRestart();
  EXPECT_EQ(Flight::Shown(Counter::Diamonds), 60);
}

TEST_F(RewardsTest, AdjustsRewardBoxesToThePlayersProgress) {
  std::vector<DRMergeItem> rows;
  for (int level = 1; level <= 5; ++level) {
    rows.push_back(
        {.Id = level, .ConfigId = "A1_0" + std::to_string(level), .BigType = "1", .ItemType = 1, .Level = level});
  }
  LoadTable(rows);
  Step(2);
  struct Case {
    int playersLevel;
    std::vector<int> held;
    RewardHelper::Counts repaired;
  };
  const Case cases[] = {
      {4, {5}, {{"A1_03", 1}, {"2", 9}}},
      {5, {5}, {{"2", 9}}},
      {5, {3, 3}, {{"2", 9}}},
      {5, {3}, {{"A1_03", 1}, {"2", 9}}},
      {5, {1}, {{"A1_03", 1}, {"2", 9}, {"A1_02", 1}, {"A1_01", 1}}},
      {5, {}, {{"A1_03", 1}, {"2", 9}, {"A1_02", 1}, {"A1_02", 1}}},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(testing::PrintToString(one.held));
    User().SetMergeLevel(one.playersLevel);
    PlayerHooks::Instance().HeldLevels = [&](int) { return one.held; };
    EXPECT_EQ(RewardHelper::RepairedReward({{"A1_03", 1}, {"2", 9}}), one.repaired);
  }
}

TEST_F(RewardsTest, MapsServerItemNumbersToRewards) {
  std::vector<std::pair<int, int>> boosters;
  const auto add = [&](int booster, int count, auto...) { boosters.emplace_back(booster, count); };
  PlayerHooks::Instance().AddBooster = add;
  PlayerHooks::Instance().AddTimedBooster = add;
  for (const int id : {1, 2, 3, 4, 12, 102, 106, 999}) ItemManager::GetReward({id, 3}, "test");
  EXPECT_EQ(ItemManager::RewardNum(1), 8);
  EXPECT_EQ(ItemManager::RewardNum(2), 53);
  EXPECT_EQ(ItemManager::RewardNum(3), 13);
  EXPECT_THAT(boosters, ElementsAre(Pair(0, 3), Pair(8, 3), Pair(5, 3), Pair(9, 3)));
  EXPECT_THAT(complaints_, testing::Contains("The server's item 999 is unknown"));
}

}  // namespace
}  // namespace game
