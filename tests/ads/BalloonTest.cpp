#include <gmock/gmock.h>

#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftManager.h"
#include "game/ads/balloon/FloatGiftUI.h"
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
  EXPECT_LT(gift.y, engine::FindVisible("MergeOrderUI/ScrollView").front().box.Top()) << "over the guests";
  hands_->Tap("Gift/VideoBtn");
  EXPECT_FALSE(Sees("Gift/VideoBtn", 0.1));
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::RewardDialog); }));
  EXPECT_EQ(User().Model().MergeSceneFlyVideoADWatchCount, 1);
}

TEST_F(BalloonTest, FliesFromTheGuestsToTheBottomBar) {
  AwaitGift();
  FloatGiftUI& balloon = *engine::FindVisible("FloatGiftUI").front().object->Get<FloatGiftUI>();
  const auto place = [] { return engine::FindVisible("FloatGiftUI/Gift").front().box.Centre(); };
  hands_->Wait(1);
  balloon.Pause();
  const engine::Vec2 held = place();
  hands_->Wait(1);
  EXPECT_EQ(place(), held);
  balloon.Resume();
  hands_->Drag("Gift/Balloon", "187,400");
  engine::Vec2 last = place();
  EXPECT_TRUE(StepUntil([&] {
    if (!Sees("FloatGiftUI", 0)) return true;
    last = place();
    return false;
  }));
  const engine::Rect bar = engine::FindVisible("BottomBar").front().box;
  EXPECT_NEAR(std::abs(last.x - bar.Centre().x), bar.w / 2, 20);
  EXPECT_EQ(User().Model().MergeSceneFlyVideoADWatchCount, 0);
}

}  // namespace
}  // namespace game
