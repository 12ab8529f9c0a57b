#include <map>

#include "core/GameTest.h"
#include "engine/base/run/Random.h"
#include "engine/store/Preferences.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/BubbleRolls.h"
#include "game/data/DataTableABExtension.h"
#include "game/data/rows/StartRows.h"
#include "game/player/energy/PowerScenes.h"
#include "player/Belongings.h"

namespace game {
namespace {

using namespace DataTableABExtension;
using testing::ElementsAre;
using testing::IsEmpty;

/// A player of merge level 1 whom no experiment has changed.
class PlayerRowsTest : public GameTest {
 protected:
  PlayerRowsTest() { ProxyManager::Instance().InitProxy(); }
  static UserModel& Player() { return User().Model(); }
  static void ComeForTheStory() { CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true); }
};

TEST_F(PlayerRowsTest, ATaskCostsLessInSomeCountries) {
  LoadTable<DRCommonConfig>({{.Id = 22, .Data = "0.25"}});
  Step();
  const DRTaskList task{.UnlockCost = 10}, free{.UnlockCost = 0};
  Player().IsFinishExpTask = true;
  EXPECT_EQ(DRTaskListExtension::GetUnlockCost(task), 10);
  engine::Preferences::Instance().SetString("country_code", "JP");
  EXPECT_EQ(DRTaskListExtension::GetUnlockCost(task), 8) << "7.5 rounded up";
  EXPECT_EQ(DRTaskListExtension::GetUnlockCost(free), 0);
  Player().IsFinishExpTask = false;
  EXPECT_EQ(DRTaskListExtension::GetUnlockCost(task), 10);
}

TEST_F(PlayerRowsTest, WhoHasMuchEnergyGetsNoEnergyBox) {
  LoadTable<DRCommonConfig>({{.Id = 94, .Data = "150"}});
  Step();
  const DRTaskList early{.Id = 1, .OtherBounds = "2,I1_01,A2_03,I1_01", .OtherBoundNum = "30,1,2,3"};
  const DRTaskList late{.Id = 2, .OtherBounds = "2,I1_01,A2_03,I1_01", .OtherBoundNum = "30,1,2,3"};
  const int energy = Energy();
  EXPECT_THAT(GetOtherBoundData(early).ids, ElementsAre("2", "I1_01", "A2_03", "I1_01"));

  Power().AddPower(PowerSceneType::Other, 150, false);
  const TaskReward reward = GetOtherBoundData(late);
  EXPECT_TRUE(reward.isDeleteEnergyBox);
  EXPECT_THAT(reward.ids, ElementsAre("2", "A2_03", "I1_01")) << "only the first goes";
  EXPECT_THAT(reward.counts, ElementsAre("30", "2", "3"));
  EXPECT_FALSE(GetOtherBoundData(early).isDeleteEnergyBox) << "decided when it was first shown";
  EXPECT_EQ(GetOtherBoundData(early).whenEnergyVal, energy);
  EXPECT_THAT(GetOtherBoundData({.Id = 3, .OtherBounds = "null"}).ids, IsEmpty());
}

TEST_F(PlayerRowsTest, SomeColumnsAreForPayingPlayers) {
  const DRMBranchStory chapter{.UnlockLevel = 9,
                               .NeedItemString = "A2_03,2;B1_02,1",
                               .NeedItemStringCPP = "A2_04,5",
                               .Reward = "2,10",
                               .RewardCPP = "3,10"};
  EXPECT_THAT(GetNeedItem(chapter), ElementsAre(StringInt{"A2_03", 2}, StringInt{"B1_02", 1}));
  EXPECT_EQ(GetReward(chapter), "2,10");
  ComeForTheStory();
  EXPECT_THAT(GetNeedItem(chapter), ElementsAre(StringInt{"A2_04", 5}));
  EXPECT_EQ(GetReward(chapter), "3,10");
}

TEST_F(PlayerRowsTest, OrdersMayLeaveTheirItemsToTheRules) {
  EXPECT_TRUE(IsDynamicOrder(""));
  EXPECT_TRUE(IsDynamicOrder("AUTO"));
  EXPECT_FALSE(IsDynamicOrder("auto1"));
  EXPECT_TRUE(IsOrderReady({.NeedItemsStr = "A2_03"}));
  EXPECT_EQ(GetNeedItemString({.NeedItemsStr = "A2_03"}), "A2_03");
  EXPECT_EQ(GetRewardCoin({.RewardCoin = 0}), 0);
}

TEST_F(PlayerRowsTest, PassTasksGrowWithTheLevel) {
  const DRGamepassTaskExp task{.Num = 7, .TaskNum_new = "10,1-5;20,6-10"};
  const std::map<int, int> targets = {{1, 10}, {5, 10}, {6, 20}, {11, 7}};
  for (const auto& [level, target] : targets) {
    Player().MergeLevel = level;
    EXPECT_EQ(GetDNum(task), target) << level;
  }
  EXPECT_EQ(GetDNum({.Num = 3}), 3);
}

TEST_F(PlayerRowsTest, AChapterWithoutARewardOfItsOwnGivesTheLastOne) {
  LoadTable<DRMergeStoryReward>({{.Id = 3, .Reward = "1,5"}, {.Id = 8, .Reward = "3,20"}, {.Id = 2, .Reward = "2,9"}});
  Step();
  EXPECT_EQ(DRMergeStoryRewardHelper::GetRewardsByID(2), "2,9");
  EXPECT_EQ(DRMergeStoryRewardHelper::GetRewardsByID(5), "3,20");
}

TEST_F(PlayerRowsTest, BubblesComeAsOftenAsTheirChances) {
  constexpr int kRolls = 20'000;
  engine::Random::Instance().Seed(5);
  const DRMergeItem item{.ConfigId = "A2_05",
                         .BubbleCoin = R"([{"id":"H2_01","rate":0.5,"type":2}])",
                         .BubbleReward = R"([{"id":"H2_02","rate":0.2},{"id":"I2_01","rate":0.3}])"};
  std::map<std::string, int> bubbles, rewards;
  const auto idOf = [](const std::optional<MergeBubbleConfig>& bubble) { return bubble ? bubble->id : "none"; };
  for (int i = 0; i < kRolls; ++i) {
    ++bubbles[idOf(GetBubble(item, 0.2f, false))];
    ++rewards[idOf(GetBubbleReward(item))];
  }
  const auto expect = [](const std::map<std::string, int>& found, const std::map<std::string, double>& shares) {
    for (const auto& [id, share] : shares) EXPECT_NEAR(found.at(id) / double{kRolls}, share, 0.015) << id;
  };
  expect(bubbles, {{"A2_05", 0.2}, {"H2_01", 0.4}, {"none", 0.4}});
  expect(rewards, {{"H2_02", 0.2}, {"I2_01", 0.3}, {"none", 0.5}});
}

TEST_F(PlayerRowsTest, ABubbleKnowsWhyItCame) {
  const std::optional<MergeBubbleConfig> bubble = GetBubble({.ConfigId = "A2_05", .BubbleCD = 0}, 1, true);
  ASSERT_TRUE(bubble);
  EXPECT_EQ(bubble->cd, 30);
  EXPECT_EQ(bubble->type, MergeBubbleConfig::BubbleType::Must);
  EXPECT_EQ(GetBubbleReward({.ConfigId = "A2_05", .BubbleReward = "[{"}), std::nullopt);
  EXPECT_EQ(complaints_.size(), 1u);
}

}  // namespace
}  // namespace game
