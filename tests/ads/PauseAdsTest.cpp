#include "game/ads/pauses/InterAdProxy.h"
#include "game/ads/pauses/InterAdUtils.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/ProxyManager.h"
#include "launch/Road.h"

namespace game {
namespace {

using PauseAdsTest = RoadTest;

TEST_F(PauseAdsTest, RespectCooldownDailyCapAndAdFreePlayers) {
  Begin();
  GoHome();
  auto& saved = *ProxyManager::Get<InterAdProxy>();
  EXPECT_FALSE(InterAdUtils::CouldShowAd());
  saved.Model().info = InterAdData{.ads = 1, .cap = 2, .cd = 60};
  EXPECT_TRUE(InterAdUtils::CouldShowAd());

  InterAdUtils::OnInterAdShown();
  EXPECT_FALSE(InterAdUtils::CouldShowAd());
  EXPECT_TRUE(InterAdUtils::CouldRequestAd());
  hands_->Wait(61);
  EXPECT_TRUE(InterAdUtils::CouldShowAd());
  InterAdUtils::OnInterAdShown();
  EXPECT_FALSE(InterAdUtils::CouldRequestAd());
  hands_->ShiftClock(24);
  EXPECT_TRUE(InterAdUtils::CouldShowAd());
  InterAdUtils::OnInterAdShown();
  hands_->ShiftClock(-48);  // the clock was ahead
  EXPECT_TRUE(InterAdUtils::CouldShowAd());

  saved.Model().noAdsUser = true;
  EXPECT_FALSE(InterAdUtils::CouldShowAd());
  saved.Model().noAdsUser = false;
  saved.Model().info->vip = 1;  // paying players see ads, unless they paid to remove them
  PlayerHooks::Instance().NoAdsPurchased = [] { return true; };
  EXPECT_FALSE(InterAdUtils::CouldShowAd());
}

}  // namespace
}  // namespace game
