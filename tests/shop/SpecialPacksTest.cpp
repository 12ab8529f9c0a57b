#include "game/shop/packs/SpecialPacks.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

using SpecialPacks::Offer;

class SpecialPacksTest : public ShopTest {
 protected:
  SpecialPacksTest()
      : ShopTest({{.ProductKey = "NewArtistPack", .PriceType = 1},
                  {.ProductKey = "MiniBundle", .PriceType = 1},
                  {.ProductKey = "LuxuryBundle", .PriceType = 1},
                  {.ProductKey = "MegaBundle", .PriceType = 1},
                  {.ProductKey = "SpecialArtistPack", .PriceType = 2},
                  {.ProductKey = "SpecialLimited-timeGift", .PriceType = 1}}) {}
};

TEST_F(SpecialPacksTest, TheStarterPackMakesRoomForTwoThatTakeTurns) {
  EXPECT_TRUE(SpecialPacks::CheckFirstOpenStarterPack());
  EXPECT_FALSE(SpecialPacks::ShowStarterPack()) << "not before it was shown";
  Shop().OnItemShown(Row("NewArtistPack"));
  EXPECT_FALSE(SpecialPacks::CheckFirstOpenStarterPack());
  PassSeconds(2 * kDay);
  EXPECT_EQ(SpecialPacks::GetSpecialOfferPack(), Offer::NewArtistPack);
  EXPECT_EQ(SpecialPacks::GetSpecialOfferCountDown(Offer::NewArtistPack), kDay);
  PassSeconds(1);
  EXPECT_FALSE(SpecialPacks::ShowStarterPack());
  EXPECT_FALSE(SpecialPacks::ShowSpecialOfferPack(Offer::CrazyEnergyPack)) << "not on the third day";

  PassSeconds(kDay);
  EXPECT_EQ(SpecialPacks::GetSpecialOfferPack(), Offer::CrazyCashPack);
  EXPECT_EQ(SpecialPacks::GetSpecialOfferCountDown(Offer::CrazyCashPack), kDay - 1);
  PassSeconds(kDay);
  EXPECT_EQ(SpecialPacks::GetSpecialOfferPack(), Offer::CrazyEnergyPack);
  EXPECT_TRUE(SpecialPacks::ShowSpecialOfferPack(Offer::CrazyEnergyPack));
}

TEST_F(SpecialPacksTest, GiftBundlesComeWhenNeededAndOnceInEachTurn) {
  EXPECT_FALSE(SpecialPacks::CheckFirstOpenSpecialGiftPack()) << "at level 5 only for those in need";
  EXPECT_FALSE(SpecialPacks::ShowSpecialGiftIAPPack());
  User().Model().DiamondCount = 30;
  EXPECT_TRUE(SpecialPacks::CheckFirstOpenSpecialGiftPack());
  EXPECT_FALSE(SpecialPacks::CheckFirstOpenSpecialGiftPack());
  EXPECT_TRUE(SpecialPacks::ShowSpecialGiftIAPPack());

  User().Model().StoryLineConfig = {3001, 3002};
  User().Model().ChapterID = 3001;
  EXPECT_FALSE(SpecialPacks::ShowSpecialGiftPack());
  User().Model().ChapterID = 3002;
  EXPECT_TRUE(SpecialPacks::ShowSpecialGiftPack());
  for (const char* key : {"MiniBundle", "LuxuryBundle", "MegaBundle"}) Shop().OnPurchaseSuccess(Row(key));
  EXPECT_FALSE(SpecialPacks::ShowSpecialGiftPack());
  PassSeconds(SpecialPacks::GetSpecialGiftCountDown());
  EXPECT_TRUE(SpecialPacks::ShowSpecialGiftPack());
}

TEST_F(SpecialPacksTest, OthersOpenOnceAndPass) {
  struct Case {
    SpecialPacks::PassingPack pack;
    int level;
    int64_t seconds;
  };
  Power().CostPower(CostPowerScene::MergeItem, 95, false);
  for (const auto& [pack, level, seconds] :
       {Case{SpecialPacks::TimeLimitedGift, 15, 600}, Case{SpecialPacks::InfiniteEnergy, 12, 7 * kDay}}) {
    User().Model().MergeLevel = level - 1;
    EXPECT_FALSE(pack.CheckFirstOpen()) << level;
    EXPECT_FALSE(pack.Show()) << level;
    User().Model().MergeLevel = level;
    EXPECT_TRUE(pack.CheckFirstOpen()) << level;
    EXPECT_FALSE(pack.CheckFirstOpen()) << level;
    PassSeconds(seconds);
    EXPECT_TRUE(pack.Show()) << level;
    PassSeconds(1);
    EXPECT_FALSE(pack.Show()) << level;
  }
}

}  // namespace
}  // namespace game
