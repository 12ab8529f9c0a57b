#include "ads/AdsTest.h"
#include "engine/base/text/Format.h"
#include "framework/outside/QNAdManager.h"
#include "game/ads/ADHelper.h"
#include "game/ads/AdShowCounts.h"
#include "game/ads/BuyCoinDataMgr.h"
#include "game/ads/pauses/AdUserGroupManager.h"
#include "game/ads/reports/AdRevenue.h"

namespace {

using framework::AdEvent;
using framework::AdFormat;
using game::JLAdManager;
using testing::IsEmpty;
namespace ADHelper = game::ADHelper;
namespace AdsTuKey = game::AdsTuKey;

class AdRecordsTest : public AdsTest {
 protected:
  void Emit(engine::Signal<const AdEvent&>& signal, const framework::AdUnit& unit) {
    signal(AdEvent{.unit = unit, .network = "Gazette", .networkPlacement = "page 1", .revenue = 0.004});
  }
  void Restart() {
    Records().Clear();
    ADHelper::RecoardIfHasPersistence();
    ADHelper::RecoardIfHasPersistenceClose();
  }
};

}  // namespace

TEST_F(AdRecordsTest, ReportsUnfinishedAdsAtTheNextStart) {
  Find(rewarded_);
  Manager().ShowRewardedAD({.placement = "A"});
  Emit(Service().Displayed, rewarded_);
  Emit(Service().Hidden, rewarded_);
  Restart();
  const auto* block = LastRecord("ads_block");
  ASSERT_TRUE(block) << "closed before its reward";
  EXPECT_EQ(block->Get("type") + block->Get("platform") + block->Get("ad_tag") + block->Get("tu"), "1GazetteA1003985");
  EXPECT_FALSE(LastRecord("ads_block_close"));

  Find(AdsTuKey::kInter);
  EXPECT_TRUE(Manager().Interstitials().Show("F"));
  Restart();
  EXPECT_TRUE(LastRecord("ads_block"));
  EXPECT_EQ(LastRecord("ads_block_close")->Get("type"), "2");
  Restart();
  EXPECT_FALSE(LastRecord("ads_block")) << "reported once";
}

TEST_F(AdRecordsTest, ReportsEachShownAdWithItsRevenue) {
  Manager().ShowRewardedAD({.placement = "A"});
  Find(rewarded_);
  Emit(Service().Displayed, rewarded_);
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

TEST_F(AdRecordsTest, ReportsAdRevenueOncePerCent) {
  for (int i = 0; i < 3; ++i) {
    EXPECT_FALSE(Records().Last("Service", "Total_Ads_Revenue_001")) << i;
    game::LogAdImpressionRevenue({.unit = rewarded_, .revenue = 0.004}, "A");
  }
  EXPECT_EQ(Records().Last("Service", "Total_Ads_Revenue_001")->Get("value"), "0.012");
  game::LogAdImpressionRevenue({.unit = rewarded_, .revenue = 0.004}, "A");
  EXPECT_EQ(Records().Count("Service", "Total_Ads_Revenue_001"), 1);
}

TEST_F(AdRecordsTest, ReportsEachRevenueThresholdOnce) {
  const auto reported = [](int percent) {
    return Records().Count("Service", engine::Format("AdLTV_OneDay_Top{0}Percent", percent));
  };
  WriteContent("remote.json", R"({"parameters": {"log_firebase_tcpa": "1"}})");
  for (const float revenue : {0.14f, 0.13f, 0.01f}) game::AddToOneDayRevenue(revenue);
  EXPECT_EQ(reported(50), 1);
  EXPECT_EQ(reported(40), 1);
  EXPECT_EQ(reported(30), 0);
  EXPECT_EQ(Records().Last("Service", "AdLTV_OneDay_Top40Percent")->Get("value"), "0.26");
}

TEST_F(AdRecordsTest, CountsAdsPerHalfHour) {
  const auto pass = [](int minutes) {
    engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMs() + std::chrono::minutes(minutes));
  };
  engine::Clock& clock = engine::Clock::Instance();
  clock.AdvanceOnlyInSteps();
  clock.SetUnixMs(std::chrono::floor<std::chrono::seconds>(clock.UnixMs()));  // the saved time is in whole seconds
  for (const int ads : {1, 2}) {
    game::BuyCoinDataMgr::Instance().AddWatchAdCnt();
    EXPECT_EQ(game::BuyCoinDataMgr::Instance().GetWatchAdCnt(), ads);
  }
  pass(20);
  EXPECT_NEAR(game::BuyCoinDataMgr::Instance().GetLeftTime(), 600, 1);
  EXPECT_EQ(game::BuyCoinDataMgr::Instance().GetLeftMinute(), 10);
  EXPECT_EQ(game::BuyCoinDataMgr::Instance().GetWatchAdCnt(), 2);
  pass(105);
  EXPECT_EQ(game::BuyCoinDataMgr::Instance().GetWatchAdCnt(), 0);
  EXPECT_NEAR(game::BuyCoinDataMgr::Instance().GetLeftTime(), 25 * 60, 1) << "half hours follow each other";
}

TEST_F(AdRecordsTest, CountsShownAdsPerDay) {
  game::AdShowCounts::SetAdShowCount("7");
  game::AdShowCounts::SetAdShowCount("7");
  EXPECT_EQ(game::AdShowCounts::GetAdShownCount("7"), 2);
  engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMs() + std::chrono::hours(24));
  EXPECT_EQ(game::AdShowCounts::GetAdShownCount("7"), 0);
}

TEST_F(AdRecordsTest, PlayersOfTheMiddleLevelsWaitLongerForAds) {
  const struct {
    int level;
    const char* group;
    int seconds;
  } players[] = {{0, "A", 30}, {26, "C", 60}, {27, "B", 60}, {65, "B", 60}, {66, "A", 30}};
  game::AdUserGroupManager& groups = game::AdUserGroupManager::Instance();
  for (const auto& [level, group, seconds] : players) {
    EXPECT_EQ(groups.GetRecordValue(level), group) << level;
    EXPECT_EQ(groups.ApplovinInterShowLimit(), seconds) << level;
  }
}

TEST_F(AdRecordsTest, NeverLoadsOrShowsTheMakersAds) {
  framework::Outside& outside = framework::Outside::Instance();
  outside.SetUseMakerInterstitials(true);
  game::InterstitialAds& pauses = Manager().Interstitials();
  pauses.SetCouldRequestAd([] { return true; });
  int shown = 0;
  pauses.Closed.Add([&] { ++shown; });
  for (int i = 0; i < 2; ++i) {
    EXPECT_FALSE(pauses.Show("F"));
    Step(2);
  }
  EXPECT_EQ(shown, 0);
  EXPECT_EQ(&outside.AdsFor(AdFormat::Rewarded), &Service()) << "ads still come from where they are";

  framework::QNAdManager house;
  std::vector<int> errors;
  const auto note = [&](const AdEvent& ad) { errors.push_back(ad.errorCode); };
  house.LoadFailed.Add(note);
  house.DisplayFailed.Add(note);
  for (const AdFormat format : {AdFormat::Rewarded, AdFormat::Interstitial, AdFormat::AppOpen, AdFormat::Banner}) {
    const framework::AdUnit unit{"any", format};
    house.Load(unit);
    Step();
    EXPECT_FALSE(house.Ready(unit));
    house.Show(unit, "F");
    Step();
  }
  EXPECT_THAT(errors, testing::ElementsAre(2, 1, 2, 1, 2, 1, 2, 1));
}

TEST_F(AdRecordsTest, LoadsInterstitialsOnlyWhenAllowed) {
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
  Emit(Service().Displayed, AdsTuKey::kInter);
  Emit(Service().Hidden, AdsTuKey::kInter);
  Emit(Service().Hidden, AdsTuKey::kInter);
  EXPECT_EQ(closed, 1);
}
