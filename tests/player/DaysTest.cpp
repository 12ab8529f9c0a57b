#include <memory>

#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/GameOfflineManager.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/energy/PowerScenes.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

constexpr int64_t kDay = TimeUtils::DaySeconds;

class DaysTest : public PlayerTest {
 protected:
  DaysTest() { GoToMay(2, 20); }
};

TEST_F(DaysTest, EachDayBeginsOnceAcrossRestarts) {
  int days = 0;
  const auto begin = [&] {
    DailyManager::Instance().DayChanged.Add([&] { ++days; });
    DailyManager::Instance().Init();
    UserManager::Instance().Init();
  };
  begin();
  EXPECT_EQ(days, 1);
  EXPECT_TRUE(DailyManager::Instance().CheckNoFirstEnterMerge());
  EXPECT_FALSE(DailyManager::Instance().CheckNoFirstEnterMerge());
  Restart();
  GoToMay(2, 23);
  begin();
  EXPECT_EQ(days, 1);
  EXPECT_FALSE(DailyManager::Instance().CheckNoFirstEnterMerge());
  Wait(5);
  EXPECT_EQ(UserManager::Instance().GameTimeToday(), 5);
  PassSeconds(3600);
  Wait(1.1);
  EXPECT_EQ(days, 2) << "midnight, with the game open";
  EXPECT_LE(UserManager::Instance().GameTimeToday(), 1);
  EXPECT_TRUE(DailyManager::Instance().CheckNoFirstEnterMerge());
  PassSeconds(-3600);
  Wait(1.1);
  EXPECT_EQ(days, 3) << "any other date is a new day";
}

TEST_F(DaysTest, ASceneCanTellHowLongThePlayerWasAway) {
  static int64_t away;
  away = -1;
  struct Hear {
    static void Away(GameOfflineManager*, engine::Args& args) { away = args.Get<int64_t>(0).value_or(0); }
  };
  GameOfflineManager::GetEvents().AddEventListener(GameOfflineManager::kOfflineTimesNoticeEvent, Hear::Away);
  auto& manager = engine::World::Instance().Root().AddChild("Manager").Add<GameOfflineManager>();
  Wait(2);
  EXPECT_EQ(away, -1) << "the first visit";
  manager.OnPaused(true);
  PassSeconds(100);
  manager.OnPaused(false);
  Wait(2);
  EXPECT_NEAR(static_cast<double>(away), 101, 1);
  Wait(10);
  manager.OnPaused(true);
  const int total = engine::Preferences::Instance().GetInt(GameOfflineManager::kTotalOnlineTimes);
  EXPECT_EQ(total, static_cast<int>(engine::Clock::Instance().RealTime()));
}

TEST_F(DaysTest, TimeAwayRefillsEnergyButIsNotPlaytime) {
  OfflineManager& offline = OfflineManager::Instance();
  // The game also signals this when it ends, which is after this test
  const auto leaving = std::make_shared<int>(0), back = std::make_shared<int>(0);
  offline.Leaving.Add([leaving] { ++*leaving; });
  offline.Back.Add([back] { ++*back; });
  const sys_seconds levelSince = User().Model().LevelUpTime;
  Power().CostPower(CostPowerScene::MergeItem, 50, true);
  Pause(true);
  PassSeconds(900);
  Pause(false);
  EXPECT_EQ(offline.SecondsAway(), 900);
  EXPECT_EQ(Energy(), 60);
  EXPECT_EQ(User().Model().LevelUpTime, levelSince + std::chrono::seconds(900));
  Pause(true);
  PassSeconds(-5000);
  Pause(false);
  EXPECT_EQ(User().Model().LevelUpTime, levelSince + std::chrono::seconds(900));
  EXPECT_EQ(*leaving, 2);
  EXPECT_EQ(*back, 2);
}

TEST_F(DaysTest, CountsDailyAndTotalPlaytime) {
  UserManager::Instance().Init();
  Wait(5);
  Restart();
  GoToMay(2, 21);
  UserManager::Instance().Init();
  Wait(3);
  EXPECT_EQ(UserManager::Instance().GameTimeToday(), 8);
  Restart();
  PassSeconds(3 * kDay);
  UserManager::Instance().Init();
  EXPECT_EQ(UserManager::Instance().GameTimeToday(), 0);
  EXPECT_EQ(UserManager::Instance().TotalGameTime(), 8);
}

TEST_F(DaysTest, DerivesDaysAndTablesFromTheFirstStart) {
  UserLTManager::RecordActivateTime();
  EXPECT_EQ(UserLTManager::LT(), 1);
  PassSeconds(5 * 3600);
  EXPECT_EQ(UserLTManager::LT(), 2) << "days begin at midnight";
  EXPECT_EQ(UserLTManager::ActivateSecond(), 5 * 3600);

  EXPECT_EQ(UserLTManager::GetActivateVersionInt(), 22000);
  for (const auto& [version, number, tables] : std::vector<std::tuple<std::string, int, std::string>>{
           {"1.5.2", 152, "_152"}, {"2.0.7", 207, "_207"}, {"2.08", 208, ""}, {"beta", -1, ""}}) {
    engine::Preferences::Instance().SetString("ActivateVersion", version);
    EXPECT_EQ(UserLTManager::GetActivateVersionInt(), number);
    EXPECT_EQ(UserLTManager::GetDataTableVersion(), tables);
  }
}

}  // namespace
}  // namespace game
