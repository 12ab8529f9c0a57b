#include "game/shop/packs/FixedPacks.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

using FixedPacks::Pack;

DRMergePurchaseItem Product(const char* key) {
  return {.ProductKey = key, .PriceType = 1, .Price = "1"};
}

/// A player of the second chapter, who has 50 gems and 100 energy.
class FixedPacksTest : public ShopTest {
 protected:
  FixedPacksTest()
      : ShopTest({Product("NewArtistPack"), Product("CrazyEnergyPack"), Product("CrazyCashPack"), Product("MiniBundle"),
                  Product("LuxuryBundle"), Product("MegaBundle"), Product("SpecialArtistPack"),
                  Product("SpecialLimited-timeGift")}) {
    User().Model().StoryLineConfig = {3001, 3002};
    User().Model().ChapterID = 3002;
  }
  static void Buy(const char* key) { Shop().OnPurchaseSuccess(Row(key)); }
};

TEST_F(FixedPacksTest, EachOpensForWhoHasComeFarEnoughAndOnce) {
  struct Case {
    Pack pack;
    int level, gems;
    bool opens;
  };
  const Case cases[] = {
      {Pack::Starter, 3, 50, false},       {Pack::Starter, 4, 50, true},      {Pack::MiniBundle, 6, 50, false},
      {Pack::MiniBundle, 4, 30, false},    {Pack::MiniBundle, 5, 30, true},   {Pack::InfiniteEnergy, 12, 0, false},
      {Pack::LimitedGift, 14, 50, false},  {Pack::LimitedGift, 15, 50, true}, {Pack::LimitedGift, 16, 50, false},
      {Pack::LuxuryBundle, 30, 50, false},
  };
  for (const auto& [pack, level, gems, opens] : cases) {
    User().Model().MergeLevel = level;
    User().Model().DiamondCount = gems;
    EXPECT_EQ(FixedPacks::CheckFirstOpen(pack), opens) << static_cast<int>(pack) << " at level " << level;
  }
  Power().CostPower(CostPowerScene::MergeItem, 91, true);
  EXPECT_TRUE(FixedPacks::CheckFirstOpen(Pack::InfiniteEnergy)) << "9 energy left";
}

TEST_F(FixedPacksTest, TheyGoWhenTheirTimeIsOverOrTheyAreBought) {
  User().Model().MergeLevel = 15;
  Power().CostPower(CostPowerScene::MergeItem, 91, true);
  const struct {
    Pack pack;
    int64_t seconds;
    const char* bought;
  } cases[] = {{Pack::LimitedGift, 600, "MegaBundle"},
               {Pack::Starter, 2 * kDay, "NewArtistPack"},
               {Pack::InfiniteEnergy, 7 * kDay, "SpecialArtistPack"}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.bought);
    EXPECT_FALSE(FixedPacks::Shows(one.pack));
    ASSERT_TRUE(FixedPacks::CheckFirstOpen(one.pack));
    PassSeconds(one.seconds);
    EXPECT_TRUE(FixedPacks::Shows(one.pack));
    PassSeconds(1);
    EXPECT_FALSE(FixedPacks::Shows(one.pack));
    PassSeconds(-one.seconds);
    EXPECT_TRUE(FixedPacks::Shows(one.pack));
    Buy(one.bought);
    EXPECT_FALSE(FixedPacks::Shows(one.pack));
  }
}

TEST_F(FixedPacksTest, ABundleThatWasBoughtComesAgainWithTheNextRound) {
  ASSERT_TRUE(FixedPacks::ShowSpecialGiftPack());
  EXPECT_FALSE(FixedPacks::ShowSpecialGiftIAPPack());
  const int64_t left = FixedPacks::CountDown(Pack::MiniBundle);
  EXPECT_LE(left, 3 * kDay);
  EXPECT_TRUE(FixedPacks::ShowSpecialGiftIAPPack());
  for (const char* key : {"MiniBundle", "LuxuryBundle", "MegaBundle"}) Buy(key);
  PassSeconds(left - 1);
  EXPECT_FALSE(FixedPacks::ShowSpecialGiftPack());
  PassSeconds(1);
  EXPECT_TRUE(FixedPacks::ShowSpecialGiftPack());
  User().Model().ChapterID = 3001;
  EXPECT_FALSE(FixedPacks::ShowSpecialGiftPack()) << "not in the first chapter";
}

TEST_F(FixedPacksTest, EnergyAndCoinsTakeTurnsAtMidnightFromTheFourthDayOn) {
  PassSeconds(TimeUtils::GetTimeDisZero() - kDay);
  for (int day = 0; day < 8; ++day) {
    EXPECT_EQ(FixedPacks::Shows(Pack::CrazyEnergy), day >= 3 && day % 2 == 0) << day;
    EXPECT_EQ(FixedPacks::Shows(Pack::CrazyCash), day >= 3 && day % 2 == 1) << day;
    EXPECT_EQ(FixedPacks::CountDown(Pack::CrazyCash), kDay);
    PassSeconds(kDay);
  }
}

}  // namespace
}  // namespace game
