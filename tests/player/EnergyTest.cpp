#include "game/player/energy/PowerManager.h"
#include "game/player/energy/PowerScenes.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::Pair;

class EnergyTest : public PlayerTest {
 protected:
  void Spend(int count) { ASSERT_TRUE(Power().CostPower(CostPowerScene::MergeItem, count, true, "A1_01")); }
};

TEST_F(EnergyTest, RecoversWhileTheGameIsClosed) {
  struct Case {
    int spent, secondsAway, grown;
  };
  for (const Case& one : {Case{50, 89, 0}, Case{50, 90, 1}, Case{50, 900, 10}, Case{3, 100'000, 3}, Case{0, 900, 0},
                          Case{50, -100'000, 0}}) {
    SCOPED_TRACE(one.secondsAway);
    Power().Model() = PowerModel();
    Power().Save();
    if (one.spent > 0) Spend(one.spent);
    const engine::UnixTime left = engine::Clock::Instance().UnixMs();
    Restart();
    engine::Clock::Instance().SetUnixMs(left + std::chrono::seconds(one.secondsAway));
    Power().CatchUp();
    Power().CatchUp();
    EXPECT_EQ(Energy(), 100 - one.spent + one.grown);
  }
}

TEST_F(EnergyTest, KeepsProgressTowardsTheNextUnit) {
  Spend(10);
  PassSeconds(100);
  Power().CatchUp();
  EXPECT_EQ(Power().SecondsToNext(), 80);
  PassSeconds(80);
  Power().CatchUp();
  EXPECT_EQ(Energy(), 92);
}

TEST_F(EnergyTest, SettingTheClockBackRestartsTheCountdown) {
  Spend(10);
  PassSeconds(-1'000'000);
  Power().CatchUp();
  EXPECT_EQ(Energy(), 90);
  EXPECT_EQ(Power().SecondsToNext(), 90);
  PassSeconds(90);
  Power().CatchUp();
  EXPECT_EQ(Energy(), 91);
}

TEST_F(EnergyTest, OnlyRewardsExceedTheLimit) {
  Power().AddPower(PowerSceneType::Wheel, 30, true);
  PassSeconds(10'000);
  Power().CatchUp();
  EXPECT_EQ(Energy(), 130);
  EXPECT_EQ(Power().SecondsToNext(), std::nullopt);
}

TEST_F(EnergyTest, ReportsWhereSpentEnergyCameFrom) {
  Power().AddPower(PowerSceneType::Wheel, 2, true);
  EXPECT_THAT(*Power().CostPower(CostPowerScene::MergeItem, 1, true, "", "", true),
              ElementsAre(Pair(PowerSceneType::Wheel, 1)));
  EXPECT_THAT(*Power().CostPower(CostPowerScene::MergeItem, 101, true),
              ElementsAre(Pair(PowerSceneType::Wheel, 1), Pair(PowerSceneType::Init, 100)));
  EXPECT_EQ(Power().CostPower(CostPowerScene::MergeItem, 1, true), std::nullopt);
}

// Energy spent on merging doesn't count, because merging gives it back at once.
TEST_F(EnergyTest, PassTasksCountSingleEnergySpentOnBoxes) {
  std::vector<int> passes;
  PlayerHooks::Instance().PassTaskDone.Add([&](PassTask task, int count) {
    if (task == PassTask::SpendEnergy) passes.push_back(count);
  });
  Spend(1);
  Spend(2);
  Power().CostPower(CostPowerScene::GreyItem, 1, false);
  EXPECT_THAT(passes, ElementsAre(1));
}

TEST_F(EnergyTest, UnlimitedEnergyAddsUpAndExpires) {
  Power().AddInfinitePower(60);
  PassSeconds(20);
  Power().AddInfinitePower(60);
  EXPECT_EQ(Power().GetInfinitePowerLeftTime(), 100);
  int& changes = Count(EventId::EnergyChanged);
  PassSeconds(100);
  EXPECT_FALSE(Power().IsInInfinitePowerStatus());
  Power().CatchUp();
  EXPECT_EQ(changes, 1);
}

TEST_F(EnergyTest, BriefClockErrorKeepsUnlimitedEnergy) {
  Power().AddInfinitePower(600);
  for (const int64_t wrong : {TimeUtils::DaySeconds, -TimeUtils::DaySeconds}) {
    PassSeconds(wrong);
    Power().CatchUp();
    Restart();  // now with the right time
    EXPECT_NEAR(Power().GetInfinitePowerLeftTime(), 600, 10) << wrong;
  }
  PassSeconds(700);
  Power().CatchUp();
  PassSeconds(-TimeUtils::DaySeconds);
  EXPECT_FALSE(Power().IsInInfinitePowerStatus()) << "free time that is over doesn't begin again";
}

TEST_F(EnergyTest, FastClockDoesNotExtendUnlimitedEnergy) {
  PassSeconds(365 * TimeUtils::DaySeconds);
  Power().AddInfinitePower(60);
  Restart();
  EXPECT_EQ(Power().GetInfinitePowerLeftTime(), 60) << "the clock is right again";
  Power().CatchUp();
  Restart();
  PassSeconds(20);
  EXPECT_LE(Power().GetInfinitePowerLeftTime(), 40) << "the time went on meanwhile";
}

TEST_F(EnergyTest, OldSavesDoNotExtendUnlimitedEnergy) {
  Power().Model().InfiniteTime = engine::NumberOf(TimeUtils::GetTimeStampSeconds()) + 60;
  Power().Save();
  Restart();
  PassSeconds(-TimeUtils::DaySeconds);
  EXPECT_NEAR(Power().GetInfinitePowerLeftTime(), 60, 1);
}

TEST_F(EnergyTest, CountdownTicksUntilEnergyIsFull) {
  std::vector<std::string> ticks;
  EventManager::Instance().AddEventListener(EventId::EnergyRecoveryTick, [&](engine::Args& args) {
    ticks.push_back(args.Count() == 0 ? "over" : std::to_string(*args.Get<int64_t>(0)));
  });
  Spend(1);
  PowerManager::Instance().Init();
  Wait(1.05);
  EXPECT_THAT(ticks, ElementsAre("90", "89"));
  PassSeconds(89);
  Wait(2);
  EXPECT_EQ(ticks.back(), "over");
  EXPECT_EQ(std::count(ticks.begin(), ticks.end(), "over"), 1);
  EXPECT_EQ(Energy(), 100);
}

}  // namespace
}  // namespace game
