#include "forms/FormsTest.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/story/catalog/news/BuyNewStoryDialog.h"
#include "game/story/catalog/news/NewStoryUnlockDialog.h"
#include "game/tasks/DressUpManager.h"
#include "launch/Road.h"

namespace game {
namespace {

using NewStoryTest = FormsTest;

TEST_F(NewStoryTest, ChargesOnceAndUnlocksAtOnce) {
  int unlocked = 0;
  const auto offer = [&](int price) {
    BuyNewStoryDialog::Open({.Id = 7, .UnlockSuccess = [&] { ++unlocked; }, .DiamondCount = price});
    hands_.Wait(0.5);
    return UIExtension::GetUIForm<BuyNewStoryDialog>();
  };
  BuyNewStoryDialog* dialog = offer(Gems() + 1);
  dialog->OnClickDiamond();
  hands_.Wait(0.5);
  EXPECT_EQ(unlocked, 0);
  const auto store = UIExtension::GetUIForm<MergePurchaseDialog>()->UserData().Object<MergePurchaseInitData>();
  EXPECT_EQ(store->NeedDiamond, Gems() + 1);
  EXPECT_EQ(store->TargetModule, PurchaseModule::None) << "at no special section";
  UIExtension::CloseUIForm<MergePurchaseDialog>();
  dialog->OnClickClose();
  hands_.Wait(0.5);

  dialog = offer(Gems());
  dialog->OnClickDiamond();
  EXPECT_EQ(unlocked, 1) << "before the gems have landed";
  EXPECT_EQ(Gems(), 0);
  dialog->OnClickDiamond();
  dialog->OnClickClose();
  hands_.Wait(2);
  EXPECT_EQ(unlocked, 1);
  EXPECT_FALSE(UIExtension::HasUIForm<BuyNewStoryDialog>());
}

using FirstTaskOfferTest = RoadTest;

TEST_F(FirstTaskOfferTest, FinishesATaskThatHasAPriceInGems) {
  Begin();
  GoHome();
  auto& task = const_cast<DRTaskList&>(*DressUpManager::Instance().GetCurrentTaskModel()->task);
  const auto isOffered = [this] {
    BuyNewStoryDialog::OfferFirstTask(0.5f);
    hands_->Wait(1.5);
    return UIExtension::HasUIForm<BuyNewStoryDialog>();
  };
  task.UnlockTaskDiamondBig = -1;
  EXPECT_FALSE(isOffered());
  task.UnlockTaskDiamondBig = User().Model().DiamondCount = 5;
  ASSERT_TRUE(isOffered());
  hands_->Tap("DiamondBtn");
  EXPECT_THAT(User().Model().FinishTaskIDs, testing::ElementsAre(task.Id));
  EXPECT_EQ(User().Model().DiamondCount, 0);
}

TEST_F(NewStoryTest, NotifiesSubscribersAfterTwelveHours) {
  using namespace PremiumUserManager;
  const auto isAnnounced = [this] {
    NewStoryUnlockDialog::CheckShouldShow();
    hands_.Wait(0.5);
    return UIExtension::HasUIForm<NewStoryUnlockDialog>();
  };
  SetSubscribeNewStoryTime(engine::DateTime::Now().AddSeconds(1e6));
  Set(HasSubscribedNewStory, true);
  EXPECT_FALSE(isAnnounced()) << "the clock was ahead when the player asked";
  hands_.ShiftClock(11.9);
  EXPECT_FALSE(isAnnounced());
  hands_.ShiftClock(0.2);
  ASSERT_TRUE(isAnnounced());
  hands_.Tap("UnlockBtn");
  hands_.Wait(0.5);
  EXPECT_TRUE(Get(HasUnlockNewStory));
  EXPECT_FALSE(isAnnounced());
}

}  // namespace
}  // namespace game
