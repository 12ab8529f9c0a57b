/*
 * Opens reward dialogs and checks that the player owns the rewards at once, while the coins on
 * display and the callbacks follow later. Coins() gives the owned amount and ShownCoins() the one
 * on screen. The tests compare both with the amount before, and hands_.Wait lets dialogs and
 * flying coins move on in between.
 */
#include "forms/FormsTest.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST_F(FormsTest, RewardsAreGrantedOnceAndCountedLater) {
  const int before = Coins();
  int closed = 0;
  RewardDialog::Open(GrantAll(RewardHelper::ParseRewards("2,60;A2_03,1")), [&] { ++closed; });
  EXPECT_EQ(Coins(), before + 60) << "the reward is granted before the dialog opens";
  hands_.Wait(0.5);
  EXPECT_EQ(ShownCoins(), std::to_string(before));

  hands_.Tap("RewardBtn");
  // Presses the button again right after the tap. The checks below show that this adds neither
  // coins nor a second callback.
  UIExtension::GetUIForm<RewardDialog>()->OnRewardBtnClick();
  hands_.Wait(1);
  EXPECT_EQ(closed, 0) << "the last coin is still on its way";
  hands_.Wait(1);
  EXPECT_EQ(ShownCoins(), std::to_string(before + 60));
  EXPECT_EQ(Coins(), before + 60);
  EXPECT_THAT(things_, ElementsAre("A2_03"));
  EXPECT_EQ(closed, 1);
}

TEST_F(FormsTest, RewardDialogsOpenOneAfterAnother) {
  const int before = Coins();
  std::vector<int> closed;
  for (int i = 1; i <= 3; ++i)
    CommonRewardDialog::ShowDialog(0, i, "test", "", 0, [&closed, i] { closed.push_back(i); });
  // The dialogs bring 1 + 2 + 3 coins, all owned before the first one is closed.
  EXPECT_EQ(Coins(), before + 6);
  for (int i = 0; i < 3; ++i) {
    hands_.Wait(0.5);
    ASSERT_TRUE(UIExtension::HasUIForm<CommonRewardDialog>());
    UIExtension::CloseUIForm<CommonRewardDialog>();
    hands_.Wait(0.6);
  }
  EXPECT_THAT(closed, ElementsAre(1, 2, 3));
  EXPECT_EQ(ShownCoins(), std::to_string(before + 6)) << "even if nothing flies";
  EXPECT_FALSE(UIExtension::HasUIForm<CommonRewardDialog>());
}

// The same object shows both rewards.
TEST_F(FormsTest, LateCoinsKeepTheNextRewardDialogOpen) {
  for (int i = 0; i < 2; ++i) RewardDialog::Open(GrantAll(RewardHelper::ParseRewards("2,60")));
  hands_.Wait(0.5);
  hands_.Tap("RewardBtn");
  // Closes the first dialog while its coins are still in the air. Their arrival must not close the
  // second one, which waits for its own tap.
  UIExtension::CloseUIForm<RewardDialog>();
  hands_.Wait(3);
  EXPECT_TRUE(UIExtension::HasUIForm<RewardDialog>());
  hands_.Tap("RewardBtn");
  hands_.Wait(3);
  EXPECT_FALSE(UIExtension::HasUIForm<RewardDialog>());
}

}  // namespace
}  // namespace game
