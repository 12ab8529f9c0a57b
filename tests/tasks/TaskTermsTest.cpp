#include "core/GameTest.h"
#include "engine/store/Preferences.h"
#include "game/data/rows/StartRows.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "player/Belongings.h"

namespace game {
namespace {

using namespace TaskTerms;
using testing::ElementsAre;
using testing::IsEmpty;

class TaskTermsTest : public GameTest {
 protected:
  TaskTermsTest() { ProxyManager::Instance().InitProxy(); }
  static UserModel& Player() { return User().Model(); }
};

TEST_F(TaskTermsTest, ATaskCostsLessInSomeCountries) {
  LoadTable<DRCommonConfig>({{.Id = 22, .Data = "0.16"}});
  Step();
  const DRTaskList task{.UnlockCost = 10}, even{.UnlockCost = 75}, free{.UnlockCost = 0};
  Player().IsFinishExpTask = true;
  EXPECT_EQ(GetUnlockCost(task), 10);
  engine::Preferences::Instance().SetString("country_code", "JP");
  EXPECT_EQ(GetUnlockCost(task), 9) << "8.4 rounded up";
  EXPECT_EQ(GetUnlockCost(even), 63) << "a rounding error doesn't add a coin";
  EXPECT_EQ(GetUnlockCost(free), 0);
  Player().IsFinishExpTask = false;
  EXPECT_EQ(GetUnlockCost(task), 10);
}

TEST_F(TaskTermsTest, TaskCostIsNeverNegative) {
  LoadTable<DRCommonConfig>({{.Id = 22, .Data = "1.5"}});
  Step();
  EXPECT_EQ(GetUnlockCost({.UnlockCost = -500}), 0);
  Player().IsFinishExpTask = true;
  engine::Preferences::Instance().SetString("country_code", "JP");
  EXPECT_EQ(GetUnlockCost({.UnlockCost = 10}), 0) << "the discount is more than 100%";
}

TEST_F(TaskTermsTest, HighEnergyRemovesTheEnergyBoxReward) {
  LoadTable<DRCommonConfig>({{.Id = 94, .Data = "150"}});
  Step();
  const DRTaskList early{.Id = 1, .OtherBounds = "2,I1_01,A2_03,I1_01", .OtherBoundNum = "30,1,2,3"};
  const DRTaskList late{.Id = 2, .OtherBounds = "2,I1_01,A2_03,I1_01", .OtherBoundNum = "30,1,2,3"};
  const int energy = Energy();
  EXPECT_THAT(GetOtherBoundData(early).ids, ElementsAre("2", "I1_01", "A2_03", "I1_01"));

  Power().AddPower(PowerSceneType::Other, 150, false);
  const TaskReward reward = GetOtherBoundData(late);
  EXPECT_TRUE(reward.isDeleteEnergyBox);
  EXPECT_THAT(reward.ids, ElementsAre("2", "A2_03", "I1_01")) << "only the first energy box is removed";
  EXPECT_THAT(reward.counts, ElementsAre("30", "2", "3"));
  EXPECT_FALSE(GetOtherBoundData(early).isDeleteEnergyBox) << "the energy at the first showing counts";
  EXPECT_EQ(GetOtherBoundData(early).whenEnergyVal, energy);
  EXPECT_THAT(GetOtherBoundData({.Id = 3, .OtherBounds = "null"}).ids, IsEmpty());
}

TEST_F(TaskTermsTest, ChaptersWithoutRewardsUseTheLastOne) {
  LoadTable<DRMergeStoryReward>({{.Id = 3, .Reward = "1,5"}, {.Id = 8, .Reward = "3,20"}, {.Id = 2, .Reward = "2,9"}});
  Step();
  EXPECT_EQ(GetRewardsByID(2), "2,9");
  EXPECT_EQ(GetRewardsByID(5), "3,20");
}

}  // namespace
}  // namespace game
