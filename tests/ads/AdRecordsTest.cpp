#include "ads/AdsTest.h"
#include "engine/store/Preferences.h"
#include "game/ads/ADHelper.h"
#include "game/ads/reports/AdRevenue.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"

namespace {

using framework::AdEvent;
using framework::AdFormat;
using game::JLAdManager;
using testing::IsEmpty;
namespace ADHelper = game::ADHelper;
namespace AdsTuKey = game::AdsTuKey;

class AdRecordsTest : public AdsTest {
 protected:
  void Say(engine::Signal<const AdEvent&>& signal, const framework::AdUnit& unit) {
    signal(AdEvent{.unit = unit, .network = "Gazette", .networkPlacement = "page 1", .revenue = 0.004});
  }
  void BeginAgain() {
    Records().Clear();
    ADHelper::RecoardIfHasPersistence();
    ADHelper::RecoardIfHasPersistenceClose();
  }
};

}  // namespace

TEST_F(AdRecordsTest, AnAdThatNeverCameBackIsToldAtTheNextStart) {
  Find(film_);
  Manager().ShowRewardedAD({.placement = "A"});
  Say(Service().Displayed, film_);
  Say(Service().Hidden, film_);
  BeginAgain();
  const auto* block = LastRecord("ads_block");
  ASSERT_TRUE(block) << "closed before its reward";
  EXPECT_EQ(block->Get("type") + block->Get("platform") + block->Get("ad_tag") + block->Get("tu"), "1GazetteA1003985");
  EXPECT_FALSE(LastRecord("ads_block_close"));

  Find(AdsTuKey::kInter);
  EXPECT_TRUE(Manager().Interstitials().Show("F"));
  BeginAgain();
  EXPECT_TRUE(LastRecord("ads_block"));
  EXPECT_EQ(LastRecord("ads_block_close")->Get("type"), "2");
  BeginAgain();
  EXPECT_FALSE(LastRecord("ads_block")) << "told once";
}

TEST_F(AdRecordsTest, ADisplayIsToldToRecordsAndStatistics) {
  Manager().ShowRewardedAD({.placement = "A"});
  Find(film_);
  Say(Service().Displayed, film_);
  const auto* shown = LastRecord("vxg_ad_shown");
  ASSERT_TRUE(shown);
  EXPECT_EQ(shown->Get("type"), "2") << "the player had to wait";
  EXPECT_NE(shown->Get("plaform").find("networkPlacement: page 1"), std::string::npos);
  const auto* request = Records().Last("Usage", "sendSSPRequest");
  const auto* statistics = Records().Last("Usage", "sendSSPEd");
  ASSERT_TRUE(request && statistics);
  EXPECT_EQ(statistics->Get("searchId"), request->Get("searchId"));
  EXPECT_EQ(statistics->Get("revenue"), "0.004");
}

TEST_F(AdRecordsTest, RevenueIsToldByTheCent) {
  for (int i = 0; i < 3; ++i) {
    EXPECT_FALSE(Records().Last("Service", "Total_Ads_Revenue_001")) << i;
    game::ReportAdRevenue({.unit = film_, .revenue = 0.004}, "A");
  }
  EXPECT_EQ(Records().Last("Service", "Total_Ads_Revenue_001")->Get("value"), "0.012");
  game::ReportAdRevenue({.unit = film_, .revenue = 0.004}, "A");
  EXPECT_EQ(Records().Count("Service", "Total_Ads_Revenue_001"), 1);
}

TEST_F(AdRecordsTest, PausesAreFilledOnlyWhereTheRulesAllowIt) {
  game::InterstitialAds& pauses = Manager().Interstitials();
  const auto searches = [&] { return Records().Count("Ads", "load"); };
  EXPECT_FALSE(pauses.Show("F"));
  EXPECT_EQ(searches(), 0);
  pauses.SetCouldRequestAd([] { return true; });
  EXPECT_FALSE(pauses.Show("F"));
  EXPECT_EQ(searches(), 1);
  Find(AdsTuKey::kInter);
  int closed = 0;
  EXPECT_TRUE(pauses.Show("F", [&] { ++closed; }));
  Say(Service().Displayed, AdsTuKey::kInter);
  Say(Service().Hidden, AdsTuKey::kInter);
  Say(Service().Hidden, AdsTuKey::kInter);
  EXPECT_EQ(closed, 1);
}

TEST_F(AdRecordsTest, PlayersWhoMayPaySeeNoAdsAtFirst) {
  game::ProxyManager::Instance().Register<game::PurchaseProxy>();
  game::ProxyManager::Instance().InitProxy();
  game::User().Model().MergeLevel = 14;
  const auto blocked = [] {
    JLAdManager::UpdateAdBlock();
    return JLAdManager::BlockAds();
  };
  EXPECT_FALSE(blocked()) << "came for the free game";
  engine::Preferences::Instance().SetString("media_source_Campaign", "CPP");
  EXPECT_TRUE(blocked());
  game::User().Model().MergeLevel = 15;
  EXPECT_FALSE(blocked());
  engine::Preferences::Instance().SetInt("total_purchase_times", 1);
  EXPECT_TRUE(blocked());
}
