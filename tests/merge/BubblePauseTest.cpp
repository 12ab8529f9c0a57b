#include "board/BoardTest.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/bubbles/BubblePause.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Cooldowns::TimeLeft;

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
    bubble_->itemCDStartTime = TimeUtils::GetTimeStampSeconds() - 20;
    Put(0, 0, bubble_);
    engine::World::Instance().Root().AddChild("Counter").Add<BubblePause>();
  }

  // Spends two minutes in the store.
  void VisitStore(int gemsBought) {
    EventManager::Instance().NotifyEvent(EventId::FormOpened, {UIFormType::MergePurchaseDialog});
    for (int i = 0; i < 120; ++i) {
      PassSeconds(1);
      Wait(1.1);
      EXPECT_GT(TimeLeft(*bubble_), 38) << "saved, in case the game is closed in the store";
    }
    User().Model().DiamondCount += gemsBought;
    EventManager::Instance().NotifyEvent(EventId::FormClosed, {UIFormType::MergePurchaseDialog});
  }

  ItemRecord bubble_;
};

TEST_F(BubblePauseTest, BubbleTimePausesInTheStore) {
  VisitStore(0);
  EXPECT_EQ(TimeLeft(*bubble_), 40);
  PassSeconds(10);
  EXPECT_EQ(TimeLeft(*bubble_), 30);
}

TEST_F(BubblePauseTest, ClockChangeInTheStoreBurstsNoBubble) {
  EventManager::Instance().NotifyEvent(EventId::FormOpened, {UIFormType::MergePurchaseDialog});
  PassSeconds(3600);
  EXPECT_FALSE(Bubbles::IsBubbleOver(*bubble_));
  EventManager::Instance().NotifyEvent(EventId::FormClosed, {UIFormType::MergePurchaseDialog});
  EXPECT_EQ(TimeLeft(*bubble_), 40);
  PassSeconds(40);
  EXPECT_TRUE(Bubbles::IsBubbleOver(*bubble_));
}

TEST_F(BubblePauseTest, BuyingTheMissingGemsRestoresFullTime) {
  VisitStore(1);
  EXPECT_EQ(TimeLeft(*bubble_), 60);
  User().Model().DiamondCount = 20;
  PassSeconds(10);
  VisitStore(5);
  EXPECT_EQ(TimeLeft(*bubble_), 50) << "the player could already afford the bubble";
}

}  // namespace
}  // namespace game
