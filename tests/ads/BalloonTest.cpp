#include <gmock/gmock.h>

#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"

namespace game {
namespace {

class BalloonTest : public RoadTest {
 protected:
  // The balloon only comes from level 8 on, and only where the player can see it.
  void AwaitGift() {
    constexpr int kLevel = 8;
    Begin({{"campaign", "IAA"}});
    GoToCounter();
    JLAdManager::SetBlockAds(false);
    JLAdManager::Instance().PreloadAds();
    hands_->Wait(20);
    FloatGiftManager::SetInterTime(0);
    EXPECT_FALSE(Sees("Gift/VideoBtn", 10));
    User().SetMergeLevel(kLevel);
    ASSERT_TRUE(Sees("Gift/VideoBtn", 10));
  }
};

TEST_F(BalloonTest, GivesARewardForWatchingAnAd) {
  AwaitGift();
  hands_->Wait(3);
  const engine::Rect gift = engine::FindVisible("FloatGiftUI/Gift").front().box;
  EXPECT_GE(gift.y, engine::FindVisible("MergeOrderUI/ScrollView").front().box.Top()) << "over the guests";
  hands_->Tap("Gift/VideoBtn");
  EXPECT_FALSE(Sees("Gift/VideoBtn", 0.1));
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::RewardDialog); }));
  EXPECT_EQ(User().Model().MergeSceneFlyVideoADWatchCount, 1);
}

TEST_F(BalloonTest, IgnoresRepeatedTapsAsItFloatsPast) {
  AwaitGift();
  const engine::Rect gift = engine::FindVisible("Gift/VideoBtn").front().box;
  const std::string below = "187," + engine::ToText(static_cast<int>(gift.Centre().y));
  for (int taps = 0; taps < 30; ++taps) {
    hands_->Tap(below);
    hands_->Wait(0.5);
  }
  EXPECT_TRUE(engine::FindVisible("Gift/VideoBtn").empty()) << "it has floated on";
  EXPECT_EQ(User().Model().MergeSceneFlyVideoADWatchCount, 0);
}

}  // namespace
}  // namespace game
