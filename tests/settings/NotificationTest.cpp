#include "framework/outside/Outside.h"
#include "game/settings/NotificationManager.h"
#include "game/shop/packs/PackSales.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class NotificationTest : public ShopTest {
 protected:
  static constexpr auto kForThreeDays = "2,4320,0";
  NotificationTest()
      : ShopTest({{.ProductKey = "NewArtistPack", .PackOngoingType = kForThreeDays, .PurchaseTimes = 1, .Module = 1}},
                 [] { NotificationManager::Instance(); }) {}

  static void SetEnergy(int count) {
    Power().CostPower(CostPowerScene::MergeItem, Power().PowerCount(), false);
    Power().AddPower(PowerSceneType::LevelUpReward, count, false);
  }
  // Returns the scheduled notifications by id, each with the hours until it is shown.
  std::map<int, double> Away() {
    Pause(true);
    std::map<int, double> hours;
    for (const auto& [id, notice] : framework::Outside::Instance().Notices().Scheduled()) {
      hours[id] = static_cast<double>(notice.at.ticks - engine::DateTime::Now().ticks) / 1e7 / kHour;
    }
    Pause(false);
    EXPECT_TRUE(framework::Outside::Instance().Notices().Scheduled().empty()) << "the player is back";
    return hours;
  }
};

TEST_F(NotificationTest, SchedulesEnergyAndStarterPackReminders) {
  SetEnergy(50);
  EXPECT_THAT(Away(), ElementsAre());
  SetEnergy(40);
  EXPECT_THAT(Away(), ElementsAre(std::pair(10000, 1.5)));

  SetEnergy(50);
  PackSales::CheckIfFirstOpen(Row("NewArtistPack"));
  const double evening =
      static_cast<double>(engine::DateTime::Now().Date().AddSeconds(20 * kHour).ticks - engine::DateTime::Now().ticks) /
      1e7 / kHour;
  ASSERT_GT(evening, 0);
  EXPECT_THAT(Away(),
              ElementsAre(std::pair(10001, evening), std::pair(10002, evening + 24), std::pair(10003, evening + 48)));
  PassSeconds(kDay);
  EXPECT_THAT(Away(), ElementsAre(std::pair(10002, evening), std::pair(10003, evening + 24)));
}

}  // namespace
}  // namespace game
