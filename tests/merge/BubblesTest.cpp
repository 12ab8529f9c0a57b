#include "board/NewItem.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Script.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// A player at the counter who has tapped a bubble in the middle of the board.
class BubblesOnScreenTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoToCounter();
    MergeBubbleConfig bubble;
    bubble.id = "A2_05";
    bubble.cd = 60;
    item_ = Bubbles::MakeBubble(bubble, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial);
    Cell().itemStatus = item_;
    MainBoard::Instance().Changed();
    hands_->Wait(0.5);
    hands_->Tap("Cell3_3");
    hands_->Step(2);
  }
  static Board::Cell& Cell() { return *MainBoard::Instance().FindMergeSlot(3, 3); }
  int64_t Left() const { return Cooldowns::GetCoolDownTime(*item_); }

  ItemRecord item_;
};

TEST_F(BubblesOnScreenTest, BubbleBurstsWhenItsTimeIsUp) {
  ASSERT_TRUE(Sees("TimeLeft"));
  hands_->Wait(62);
  EXPECT_NE(Cell().itemStatus, item_);
  EXPECT_TRUE(engine::FindVisible("TimeLeft").empty());
}

TEST_F(BubblesOnScreenTest, BubbleTimeRunsOnWhenNoAdPlays) {
  framework::Outside::Instance().Device().SetNetworkState(false);
  hands_->Tap("AdButton");
  const int64_t left = Left();
  hands_->Wait(10);
  EXPECT_NEAR(static_cast<double>(Left()), static_cast<double>(left - 10), 1);
}

TEST_F(BubblesOnScreenTest, BubbleTimePausesDuringAnAd) {
  framework::Script::Instance().Plan("Ads.show", {.seconds = 10});
  const int64_t left = Left();
  hands_->Tap("AdButton");
  hands_->Wait(8);
  EXPECT_GE(Left(), left - 1);
  ASSERT_TRUE(StepUntil([this] { return !item_->itemBubble; }));
  EXPECT_EQ(Cell().itemStatus, item_) << "the ad pays for it";
}

TEST_F(BubblesOnScreenTest, DiscardingABubbleWaitsForConfirmation) {
  hands_->Tap("StampButton");
  hands_->Wait(0.5);
  hands_->Tap("KeepBtn");
  hands_->Wait(0.5);
  EXPECT_EQ(Cell().itemStatus, item_);
  hands_->Tap("StampButton");
  hands_->Wait(0.5);
  hands_->Tap("IgnoreRemindToggle");
  hands_->Tap("GoBtn");
  hands_->Wait(0.5);
  EXPECT_NE(Cell().itemStatus, item_);
}

TEST_F(BubblesOnScreenTest, BubbleBurstsOnlyOnceIfTheAnswerComesLate) {
  hands_->Tap("StampButton");
  hands_->Wait(62);
  const ItemRecord left = Cell().itemStatus;
  EXPECT_NE(left, item_);
  hands_->Tap("GoBtn");
  hands_->Wait(0.5);
  EXPECT_EQ(Cell().itemStatus, left);
}

TEST_F(BubblesOnScreenTest, GuidePausesTheBubbleAndOpensItForFree) {
  const int gems = Gems();
  engine::World::Instance().FindByName("BottomBar")->Get<MergeBottomUI>()->StartCDGuide();
  hands_->Wait(100);
  EXPECT_TRUE(engine::FindVisible("DiamondButton").empty());
  hands_->Tap("FreeButton");
  EXPECT_FALSE(item_->itemBubble);
  EXPECT_EQ(Gems(), gems);
}

TEST_F(BubblesOnScreenTest, GuidePausesTheCooldownOfABox) {
  item_ = Cell().itemStatus = New("A1_01");
  Cooldowns::StartCD(*item_, 60);
  MainBoard::Instance().Changed();
  hands_->Wait(0.5);
  hands_->Tap("Cell3_3");
  engine::World::Instance().FindByName("BottomBar")->Get<MergeBottomUI>()->StartCDGuide();
  const int64_t left = Cooldowns::GetCoolDownTime(*item_);
  for (int step = 0; step < 100; ++step) {
    hands_->Step();
    ASSERT_EQ(Cooldowns::GetCoolDownTime(*item_), left) << "the last second would end the guide";
  }
  hands_->Wait(100);
  hands_->Tap("FreeButton");
  EXPECT_FALSE(Cooldowns::IsItemCoolingDown(*item_));
}

}  // namespace
}  // namespace game
