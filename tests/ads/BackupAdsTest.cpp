#include "ads/AdsTest.h"
#include "framework/outside/MakerAdListeners.h"
#include "game/ads/service/BackupAd.h"

namespace {

using framework::Outcome;
using testing::ElementsAre;

TEST_F(AdsTest, BackupAdsAnswerEachRequestOnce) {
  std::vector<std::string> answers;
  const auto found = [&](const std::string&) { answers.push_back("found"); };
  const auto failed = [&](const std::string&, int code) { answers.push_back("failed " + std::to_string(code)); };
  const auto check = [&](auto& ad, auto load, const framework::AdUnit& unit) {
    answers.clear();
    for (int request = 0; request < 2; ++request) (ad.*load)(found, failed);
    EXPECT_TRUE(ad.IsLoading());
    EXPECT_THAT(answers, ElementsAre("failed 0")) << "the first request still waits";
    Find(rewarded_);
    Find(unit, Outcome::Fail(204, "no fill"));
    (ad.*load)(found, failed);
    Find(unit);
    EXPECT_TRUE(ad.IsReady());
    (ad.*load)(found, failed);
    EXPECT_FALSE(ad.IsLoading());
    EXPECT_THAT(answers, ElementsAre("failed 0", "failed 204", "found", "found"));
  };
  game::BackupInterAd inter(game::AdsTuKey::kInterBackup);
  check(inter, &game::BackupInterAd::LoadInterstitialAd, game::AdsTuKey::kInterBackup);
  inter.ShowInterstitialAd();
  EXPECT_FALSE(inter.IsReady());
  game::BackupRewardedAd rewarded(game::AdsTuKey::kRewardBackup);
  check(rewarded, &game::BackupRewardedAd::LoadRewardedAd, game::AdsTuKey::kRewardBackup);
  rewarded.ShowRewardedAd();
  rewarded.LoadRewardedAd(found, failed);
  rewarded.Cleanup();
  Find(game::AdsTuKey::kRewardBackup);
  EXPECT_EQ(answers.size(), 4u) << "it hears no more";
}

TEST_F(AdsTest, NumbersOfAdUnitsLeadBackToThem) {
  for (const framework::AdUnit& unit : {game::AdsTuKey::kReward, game::AdsTuKey::kInter}) {
    EXPECT_EQ(game::AdsTuKey::MapingAdUnitIDWithTU(game::AdsTuKey::MappingTuWithAdUnitId(unit)), unit.id);
  }
  EXPECT_EQ(game::AdsTuKey::MapingAdUnitIDWithTU(0), "");
}

// The maker's own ad service has no ads, so only its log can tell what it would have done.
TEST_F(AdsTest, ListenersOfTheMakersAdsLogWhatTheyHear) {
  std::vector<std::string> lines;
  engine::Log::Instance().Listeners.Add(
      [&](const std::string& text, const std::string&, engine::LogType) { lines.push_back(text); });
  framework::QNRewardedVideoAdListener rewarded(7);
  framework::QNAppOpenAdListener atStart(8);
  rewarded.OnShown({});
  rewarded.OnClick({});
  rewarded.OnReward(2.5f, "gems", {});
  rewarded.OnEnhancedRewarded("shop", 1, "gems");
  rewarded.OnClose({});
  framework::QNAdLoadListener(9).OnSuccess();
  framework::QNAdLoadListener(9).OnFailed();
  framework::RewardAdLoadListener(9, rewarded).OnFailed();
  framework::AppOpenAdLoadListener(9, atStart).OnFailed();
  EXPECT_THAT(lines,
              ElementsAre("7 onShown", "7 onAdsClick", "7 onRewarded: 2.5, gems", "7 onEnhancedRewarded: shop, 1, gems",
                          "7 onAdsClose", "9 onSuccess(Fetch)", "9 onFailed", "7 onFailedQNAD_ERROR_LOAD_FAIL"));
  EXPECT_EQ(framework::AdInfo().ToString(),
            "[AdInfo adUnitIdentifier: , networkName: , networkPlacement: , creativeIdentifier: , placement: , "
            "revenue: 0]");
}

}  // namespace
