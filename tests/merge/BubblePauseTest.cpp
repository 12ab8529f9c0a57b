#include "board/BoardTest.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/bubbles/BubblePause.h"

namespace game {
namespace {

using Cooldowns::GetCoolDownTime;

// A bubble that lasts a minute and costs 10 gems, for a player who has 3.
class BubblePauseTest : public BoardTest {
 protected:
  BubblePauseTest() {
    AddChain("B", 150, 1, {.DiamondPrice = 10});
    Begin();
    User().Model().DiamondCount = 3;
    bubble_ = New("B_01");
    bubble_->itemBubble = true;
    bubble_->BubbleData.DiamondPriceDiscountByType = 1;
    bubble_->itemTotalCD = 60;
    bubble_->itemCDStartTime = TimeUtils::GetTimeStampSeconds() - std::chrono::seconds(20);
    Put(0, 0, bubble_);
    engine::World::Instance().Root().AddChild("Counter").Add<BubblePause>();
  }

  // Spends two minutes in the store.
  void VisitStore(int gemsBought) {
    BoardHooks::Instance().PauseBubbles();
    for (int i = 0; i < 120; ++i) {
      PassSeconds(1);
      Wait(1.1);
      EXPECT_GT(GetCoolDownTime(*bubble_), 38) << "saved, in case the game is closed in the store";
    }
    User().Model().DiamondCount += gemsBought;
    BoardHooks::Instance().ResumeBubbles();
  }

  ItemRecord bubble_;
};

TEST_F(BubblePauseTest, BubbleTimePausesInTheStore) {
  VisitStore(0);
  EXPECT_EQ(GetCoolDownTime(*bubble_), 40);
  PassSeconds(10);
  EXPECT_EQ(GetCoolDownTime(*bubble_), 30);
}

TEST_F(BubblePauseTest, ClockChangeInTheStoreBurstsNoBubble) {
  BoardHooks::Instance().PauseBubbles();
  PassSeconds(3600);
  EXPECT_FALSE(Bubbles::IsBubbleOver(*bubble_));
  BoardHooks::Instance().ResumeBubbles();
  EXPECT_EQ(GetCoolDownTime(*bubble_), 40);
  PassSeconds(40);
  EXPECT_TRUE(Bubbles::IsBubbleOver(*bubble_));
}

TEST_F(BubblePauseTest, BuyingTheMissingGemsRestoresFullTime) {
  VisitStore(1);
  EXPECT_EQ(GetCoolDownTime(*bubble_), 60);
  User().Model().DiamondCount = 20;
  PassSeconds(10);
  VisitStore(5);
  EXPECT_EQ(GetCoolDownTime(*bubble_), 50) << "the player could already afford the bubble";
}

TEST_F(BubblePauseTest, ShopThatDidNotPauseComparesWithTheLastPause) {
  BoardHooks::Instance().ResumeBubbles();
  EXPECT_EQ(GetCoolDownTime(*bubble_), 60) << "before any pause, the player had none";
  PassSeconds(10);
  VisitStore(0);
  BoardHooks::Instance().ResumeBubbles();
  EXPECT_EQ(GetCoolDownTime(*bubble_), 50);
  User().Model().DiamondCount = 4;
  BoardHooks::Instance().ResumeBubbles();
  EXPECT_EQ(GetCoolDownTime(*bubble_), 60);
}

}  // namespace
}  // namespace game
