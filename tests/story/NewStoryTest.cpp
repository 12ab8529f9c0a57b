#include "forms/FormsTest.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/story/catalog/news/BuyNewStoryDialog.h"
#include "game/story/catalog/news/NewStoryUnlockDialog.h"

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
  EXPECT_EQ(unlocked, 0);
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
