#include <cmath>
#include <map>

#include "engine/base/run/Random.h"
#include "forms/FormsTest.h"
#include "game/passes/wheels/LuckyWheelDialog.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

namespace Wheel = LuckyWheelManager;

constexpr int kWeights[] = {10, 25, 20, 0, 30, 15};

std::vector<DRLuckyWheel> Fields() {
  std::vector<DRLuckyWheel> rows;
  for (const int weight : kWeights) {
    const int field = static_cast<int>(rows.size());
    rows.push_back({.Id = field + 1, .RewardIndex = field, .RewardType = 2, .Num = field + 1, .RandomNum = weight});
  }
  return rows;
}

class LuckyWheelTest : public PlayerTest {
 protected:
  LuckyWheelTest() : PlayerTest([] { LoadTable(Fields()); }, {{.Id = 73, .Data = "0,3;1,5;2,9"}}) { GoToMay(2, 12); }
  static void Draw(int times) {
    for (int i = 0; i < times; ++i) Wheel::GetRandomDr();
  }
};

TEST_F(LuckyWheelTest, DrawsPrizesByWeight) {
  EXPECT_EQ(Wheel::GetRandomDr().row.Id, 3) << "the first spins are planned";
  EXPECT_EQ(Wheel::GetRandomDr().row.Id, 5);
  constexpr int kSpins = 60'000;
  std::map<int, int> fallen;
  engine::Random::Instance().Seed(7);
  for (int i = 0; i < kSpins; ++i) ++fallen[Wheel::GetRandomDr().row.RewardIndex];
  for (int field = 0; field < PrizeWheel::kFields; ++field) {
    EXPECT_NEAR(100.0 * fallen[field] / kSpins, kWeights[field], 0.6) << field;
  }
}

TEST_F(LuckyWheelTest, EachPeriodAndDayGrantsTenSpins) {
  EXPECT_TRUE(Wheel::IsReady()) << "the first is free";
  Draw(1);
  EXPECT_FALSE(Wheel::IsReady()) << "it rests";
  PassSeconds(24);
  EXPECT_TRUE(Wheel::IsReady());
  Draw(9);
  PassSeconds(3600);
  EXPECT_EQ(Wheel::GetTimes(), 0);
  EXPECT_FALSE(Wheel::IsReady());
  EXPECT_EQ(Wheel::SecondsToNewSpins(), 2 * 3600 - 24);

  Restart();
  GoToMay(2, 16);
  EXPECT_EQ(Wheel::GetTimes(), 10);
  EXPECT_EQ(Wheel::SecondsToNewSpins(), 2 * 3600) << "it began where the last one ended";
  GoToMay(2, 23);
  Draw(10);
  EXPECT_EQ(Wheel::GetTimes(), 0);
  GoToMay(3, 0);
  EXPECT_EQ(Wheel::GetTimes(), 10) << "another day";
  Draw(10);
  GoToMay(2, 12);
  EXPECT_EQ(Wheel::GetTimes(), 10) << "any other date is a new day";
  EXPECT_LE(Wheel::SecondsToNewSpins(), 3 * 3600);
}

class LuckyWheelScreenTest : public FormsTest {
 protected:
  // Returns the player's coins, gems, energy and items for the board.
  std::vector<int> Owned() const { return {Coins(), Gems(), Energy(), static_cast<int>(things_.size())}; }
  // Adds a prize to these amounts.
  static std::vector<int> With(std::vector<int> owned, const Reward& prize) {
    constexpr std::pair<RewardType, int> kPlaces[] = {
        {RewardType::Coin, 0}, {RewardType::Diamond, 1}, {RewardType::Energy, 2}, {RewardType::Props, 3}};
    for (const auto& [type, place] : kPlaces) owned[place] += prize.RewardType == type ? prize.Num : 0;
    return owned;
  }
  // Returns the prize at the pointer.
  static Reward Shown() {
    const float turn = engine::World::Instance().FindByName("Spin1")->Place().Turn() + 720;
    return Wheel::PrizeOf(*Wheel::Prizes()[static_cast<int>(std::lround(turn / 60)) % PrizeWheel::kFields]);
  }
};

TEST_F(LuckyWheelScreenTest, StopsOnTheWonPrize) {
  for (int seed = 1; seed <= 8; ++seed) {
    SCOPED_TRACE(seed);
    engine::Random::Instance().Seed(seed);
    engine::Settings::Instance().SetBool("GMDATA_LuckyWheelIsFirstTime", true);
    UIExtension::OpenUIForm<LuckyWheelDialog>();
    hands_.Wait(0.5);
    const std::vector<int> before = Owned();
    hands_.Tap("SpinBtn");
    const std::vector<int> after = Owned();
    EXPECT_NE(after, before) << "it is the player's before the wheel has turned";
    hands_.Tap("SpinBtn");
    hands_.Back();
    hands_.Await("RewardBtn");
    EXPECT_EQ(after, With(before, Shown()));
    hands_.Wait(0.5);
    hands_.Tap("RewardBtn");
    hands_.Wait(2);
    hands_.Back();
    hands_.Wait(0.5);
    EXPECT_FALSE(UIExtension::HasUIForm<LuckyWheelDialog>());
    EXPECT_EQ(Owned(), after);
  }
}

}  // namespace
}  // namespace game
