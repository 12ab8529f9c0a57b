#include "game/player/profile/Payer.h"
#include "game/shop/packs/PackRules.h"
#include "game/shop/packs/PackSales.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

constexpr const char* kAlways = "3,2020/1/1,36500,7";

DRMergePurchaseItem Pack(const char* key, const char* times, const char* name = "") {
  return {.ProductName = name,
          .ProductKey = key,
          .PackOngoingType = times,
          .PurchaseTimes = 1,
          .Module = 1,
          .PriceType = 1,
          .Price = "1"};
}

// A player in the second chapter who has 100 energy.
class PackRulesTest : public ShopTest {
 protected:
  PackRulesTest()
      : ShopTest({Pack("NewArtistPack", "2,2880,0", "Starter Pack"), Pack("MiniBundle", "2,4320,-1"),
                  Pack("LuxuryBundle", "2,4320,-1"), Pack("MegaBundle", "2,4320,-1"),
                  Pack("SpecialArtistPack", "2,10080,0"), Pack("SpecialLimited-timeGift", "2,10,0"),
                  Pack("CrazyEnergyPack", kAlways), Pack("CrazyCashPack", kAlways)}) {
    User().Model().StoryLineConfig = {3001, 3002};
    User().Model().ChapterID = 3002;
  }
  static bool ShowsOnPages(const char* key) { return PackRules::MayShowOnPages(Row(key)); }
};

TEST_F(PackRulesTest, OffersFreeTapsWhenEnergyRunsLow) {
  EXPECT_FALSE(PackSales::CheckIfFirstOpen(Row("SpecialArtistPack")));
  Power().CostPower(CostPowerScene::MergeItem, 91, true);
  EXPECT_TRUE(PackSales::CheckIfFirstOpen(Row("SpecialArtistPack")));
  PassSeconds(7 * kDay);
  EXPECT_TRUE(PackSales::PackerShow("SpecialArtistPack"));
  PassSeconds(1);
  EXPECT_FALSE(PackSales::PackerShow("SpecialArtistPack"));
}

TEST_F(PackRulesTest, TenMinuteGiftIsOnlyForNonPayers) {
  ASSERT_TRUE(PackSales::CheckIfFirstOpen(Row("SpecialLimited-timeGift")));
  EXPECT_TRUE(PackSales::PackerShow("SpecialLimited-timeGift"));
  Payer::SetIAPPurchasedUser();
  EXPECT_FALSE(PackSales::PackerShow("SpecialLimited-timeGift"));
}

TEST_F(PackRulesTest, BundlesWaitWhileTheStarterPackIsOffered) {
  ASSERT_TRUE(PackSales::CheckIfFirstOpen(Row("NewArtistPack")));
  EXPECT_FALSE(ShowsOnPages("MiniBundle"));
  Shop().OnPurchaseSuccess(Row("NewArtistPack"));
  EXPECT_TRUE(ShowsOnPages("MiniBundle"));
  User().Model().ChapterID = 3001;
  EXPECT_FALSE(ShowsOnPages("MiniBundle")) << "not in the first chapter";
}

TEST_F(PackRulesTest, EnergyAndCoinPacksAlternateFromDayFour) {
  PassSeconds(TimeUtils::GetTimeDisZero() - kDay);
  for (int day = 0; day < 8; ++day) {
    EXPECT_EQ(ShowsOnPages("CrazyEnergyPack"), day >= 3 && day % 2 == 0) << day;
    EXPECT_EQ(ShowsOnPages("CrazyCashPack"), day >= 3 && day % 2 == 1) << day;
    PassSeconds(kDay);
  }
}

}  // namespace
}  // namespace game
