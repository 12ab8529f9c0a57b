#include "game/ads/JLAdManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/SpecialPacks.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

using SpecialPacks::SpecialGiftPack;
using Offer = SpecialPacks::TimeLimitedSpecialOfferPack;

DRMergePurchaseItem Pack(const char* key, const char* times, const char* name = "", const char* level = "1") {
  return {.ProductName = name,
          .ProductKey = key,
          .PackOngoingType = times,
          .PurchaseTimes = 1,
          .ConditionType = 1,
          .ConditionData = level,
          .Module = 1,
          .PriceType = 1,
          .Price = "1"};
}

// A player in the second chapter who has 100 energy and 50 gems.
class SpecialPacksTest : public ShopTest {
 protected:
  SpecialPacksTest()
      : ShopTest({Pack("NewArtistPack", "2,2880,0", "Starter Pack"), Pack("NewArtistPack2", "0"),
                  Pack("NewArtistPack3", "0"), Pack("MiniBundle", "2,4320,-1"), Pack("LuxuryBundle", "2,4320,-1"),
                  Pack("MegaBundle", "2,4320,-1"), Pack("SpecialArtistPack", "2,10080,0"),
                  Pack("SpecialLimited-timeGift", "2,10,0", "", "15"), Pack("CrazyEnergyPack", "0"),
                  Pack("CrazyCashPack", "0")}) {
    User().Model().StoryLineConfig = {3001, 3002};
    User().Model().ChapterID = 3002;
  }
  static void BePayer() { CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true); }
  static void SetLevel(int level) {
    User().Model().MergeLevel = level;
    User().Save();
  }
  static void Buy(const char* key) { Shop().OnPurchaseSuccess(Row(key)); }
};

TEST_F(SpecialPacksTest, TheTableSellsSomePacksOnlyToNonPayers) {
  ASSERT_TRUE(PackSales::CheckIfFirstOpen(Row("NewArtistPack")));
  BePayer();
  EXPECT_FALSE(PackSales::PackerShow("NewArtistPack")) << "they get to know the game first";
  SetLevel(15);
  EXPECT_TRUE(PackSales::PackerShow("NewArtistPack"));
  ASSERT_TRUE(PackSales::CheckIfFirstOpen(Row("SpecialLimited-timeGift")));
  Buy("CrazyCashPack");
  EXPECT_FALSE(PackSales::PackerShow("NewArtistPack"));
  EXPECT_TRUE(PackSales::PackerShow("SpecialLimited-timeGift")) << "it has begun before";
  Record("SpecialLimited-timeGift").OpenTime = TimeUtils::kNever;
  EXPECT_FALSE(PackSales::CheckIfFirstOpen(Row("SpecialLimited-timeGift")));
  Shop().Save();
}

TEST_F(SpecialPacksTest, LikelyPayersSeeNoAdsAtFirst) {
  const auto blocked = [] {
    JLAdManager::UpdateAdBlock();
    return JLAdManager::BlockAds();
  };
  SetLevel(14);
  EXPECT_FALSE(blocked()) << "came for the free game";
  BePayer();
  EXPECT_TRUE(blocked());
  SetLevel(15);
  EXPECT_FALSE(blocked());
  PackSales::CheckIfFirstOpen(Row("SpecialLimited-timeGift"));
  EXPECT_TRUE(blocked()) << "during the limited gift";
  PassSeconds(601);
  EXPECT_FALSE(blocked());
  Buy("CrazyCashPack");
  EXPECT_TRUE(blocked());
}

TEST_F(SpecialPacksTest, StarterPackLastsTwoDaysFromTheFirstLook) {
  SetLevel(3);
  EXPECT_FALSE(SpecialPacks::CheckFirstOpenStarterPack());
  SetLevel(4);
  EXPECT_TRUE(SpecialPacks::CheckFirstOpenStarterPack());
  EXPECT_FALSE(SpecialPacks::ShowStarterPack());
  Shop().OnItemShown(Row("NewArtistPack"));
  EXPECT_FALSE(SpecialPacks::CheckFirstOpenStarterPack());
  EXPECT_EQ(SpecialPacks::GetSpecialOfferPack(), Offer::NewArtistPack);
  PassSeconds(2 * kDay);
  EXPECT_TRUE(SpecialPacks::ShowStarterPack());
  EXPECT_EQ(SpecialPacks::GetSpecialOfferCountDown(Offer::NewArtistPack), kDay);
  PassSeconds(1);
  EXPECT_FALSE(SpecialPacks::ShowStarterPack());
  PassSeconds(-3 * kDay);
  EXPECT_TRUE(SpecialPacks::ShowStarterPack()) << "the clock was set back: its time begins anew";
  Buy("NewArtistPack");
  EXPECT_FALSE(SpecialPacks::ShowStarterPack());
  EXPECT_TRUE(SpecialPacks::HasNewArtistPackPurchased());
}

TEST_F(SpecialPacksTest, EnergyAndCoinsTakeTurnsFromTheFourthDay) {
  PassSeconds(TimeUtils::GetTimeDisZero() - kDay + 1);
  for (int day = 0; day < 8; ++day) {
    EXPECT_EQ(SpecialPacks::ShowSpecialOfferPack(Offer::CrazyEnergyPack), day >= 3 && day % 2 == 0) << day;
    EXPECT_EQ(SpecialPacks::ShowSpecialOfferPack(Offer::CrazyCashPack), day >= 3 && day % 2 == 1) << day;
    EXPECT_EQ(SpecialPacks::GetSpecialOfferCountDown(Offer::CrazyCashPack), kDay);
    PassSeconds(kDay);
  }
}

TEST_F(SpecialPacksTest, EachGiftBundleIsSoldOnceInACycle) {
  for (const bool pays : {false, true}) {
    SCOPED_TRACE(pays);
    if (pays) BePayer();
    const int64_t cycle = (pays ? 2 : 3) * kDay;
    Shop().Model().SpecialGiftDate.clear();
    SetLevel(6);
    EXPECT_FALSE(SpecialPacks::CheckFirstOpenSpecialGiftPack()) << "a player who lacks nothing";
    User().Model().DiamondCount = 30;
    EXPECT_TRUE(SpecialPacks::CheckFirstOpenSpecialGiftPack());
    EXPECT_FALSE(SpecialPacks::CheckFirstOpenSpecialGiftPack());
    const int64_t left = SpecialPacks::GetSpecialGiftCountDown();
    EXPECT_EQ(left, cycle - kDay + TimeUtils::GetTimeDisZero() + 1);
    Buy("MiniBundle");
    EXPECT_FALSE(SpecialPacks::ShowSpecialGiftPack(SpecialGiftPack::MiniBundle));
    EXPECT_TRUE(SpecialPacks::ShowSpecialGiftPack(SpecialGiftPack::MegaBundle));
    EXPECT_TRUE(SpecialPacks::ShowSpecialGiftPack());
    EXPECT_TRUE(SpecialPacks::ShowSpecialGiftIAPPack());
    PassSeconds(left - 1);
    EXPECT_FALSE(SpecialPacks::ShowSpecialGiftPack(SpecialGiftPack::MiniBundle));
    PassSeconds(1);
    EXPECT_TRUE(SpecialPacks::ShowSpecialGiftPack(SpecialGiftPack::MiniBundle));
    User().Model().DiamondCount = 50;
  }
  User().Model().ChapterID = 3001;
  EXPECT_FALSE(SpecialPacks::ShowSpecialGiftPack()) << "not in the first chapter";
  Shop().Save();
  User().Save();
}

TEST_F(SpecialPacksTest, OtherPacksBeginAtTheirLevelAndLastForSomeTime) {
  struct Case {
    int fromLevel;
    int64_t lasts;
    bool (*open)();
    bool (*shows)();
    int64_t (*left)();
  };
  const Case cases[] = {
      {12, 7 * kDay, SpecialPacks::CheckFirstOpenInfiniteEnergyPack, SpecialPacks::ShowInfiniteEnergyPack,
       SpecialPacks::GetInfiniteEnergyCountDown},
      {15, 600, SpecialPacks::CheckFirstOpenTimeLimitedGiftPack, SpecialPacks::ShowTimeLimitedGiftPack,
       SpecialPacks::GetTimeLimitedGiftCountDown},
  };
  Power().CostPower(CostPowerScene::MergeItem, 91, true);
  for (const Case& one : cases) {
    SCOPED_TRACE(one.fromLevel);
    SetLevel(one.fromLevel - 1);
    EXPECT_FALSE(one.open());
    SetLevel(one.fromLevel);
    EXPECT_TRUE(one.open());
    EXPECT_FALSE(one.open());
    PassSeconds(one.lasts);
    EXPECT_TRUE(one.shows());
    EXPECT_EQ(one.left(), 0);
    PassSeconds(1);
    EXPECT_FALSE(one.shows());
    PassSeconds(-10);
  }
  EXPECT_TRUE(SpecialPacks::ShowHyperCoinOrStoryPack());
  EXPECT_TRUE(SpecialPacks::ShowTimeLimitedGiftPack());
  Buy("CrazyCashPack");
  EXPECT_FALSE(SpecialPacks::ShowTimeLimitedGiftPack()) << "it is for players who have never paid";
}

}  // namespace
}  // namespace game
