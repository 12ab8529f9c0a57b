#include "engine/ui/Pointer.h"
#include "forms/FormsTest.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST_F(FormsTest, RewardsAreGrantedOnceAndCountedAsTheyLand) {
  const int before = Coins();
  int closed = 0;
  RewardDialog::Open(RewardHelper::ParseRewards("2,60;A2_03,1"), [&] { ++closed; });
  EXPECT_EQ(Coins(), before + 60) << "the reward is granted before the dialog opens";
  hands_.Wait(0.5);
  EXPECT_EQ(ShownCoins(), std::to_string(before));

  hands_.Tap("RewardBtn");
  UIExtension::GetUIForm<RewardDialog>()->OnRewardBtnClick();
  std::set<std::string> counts;
  for (int step = 0; step < 150; ++step) {
    hands_.Step();
    counts.insert(ShownCoins());
  }
  EXPECT_EQ(counts.size(), 7u) << "one for each of six coins";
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
  for (int i = 0; i < 2; ++i) RewardDialog::Open(RewardHelper::ParseRewards("2,60"));
  hands_.Wait(0.5);
  hands_.Tap("RewardBtn");
  UIExtension::CloseUIForm<RewardDialog>();
  hands_.Wait(3);
  EXPECT_TRUE(UIExtension::HasUIForm<RewardDialog>());
  hands_.Tap("RewardBtn");
  hands_.Wait(3);
  EXPECT_FALSE(UIExtension::HasUIForm<RewardDialog>());
}

TEST_F(FormsTest, CountersStayTappableDuringRewardFlights) {
  for (const char* name : {"CoinBtn", "DiamondBtn", "Diamond"}) hands_.Tap(name);
  hands_.Wait(2);
  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  hands_.Wait(1);
  hands_.Tap("DiamondBtn");
  hands_.Wait(2);
  EXPECT_FALSE(engine::World::Instance().FindByName("FlyingPicture"));

  MergeTipDialog::Open("A tip", "The counters lie under it.");
  hands_.Wait(1);
  const engine::SceneObject& gems = *engine::World::Instance().FindByName("Diamond");
  const RewardDialogItemData reward = RewardHelper::MakeReward("3", 5);
  TrailEffectUI::FlyReward(reward, &gems, Grant(reward));
  hands_.Step();
  const engine::SceneObject* top = engine::Pointer::TopOn(gems);
  EXPECT_FALSE(top == &gems || top->IsBelow(gems)) << "it may lie over the button that closes the dialog";
}

// Payments and whole dialogs wait for the end of a flight.
TEST_F(FormsTest, RewardFlightsAlwaysFinishExactlyOnce) {
  engine::SceneObject& scene = engine::World::Instance().AddScene("Ends");
  engine::SceneObject& from = scene.AddChild("From");
  engine::SceneObject& to = scene.AddChild("To");
  int landed = 0;
  const auto land = [&] { ++landed; };

  TrailEffectUI::Show(Goal::Coins, &from, nullptr, land);
  EXPECT_EQ(landed, 1) << "no goal";
  TrailEffectUI::Show(Goal::Coins, &from, &to, land);
  hands_.Wait(0.4);
  to.Destroy();
  hands_.Wait(1.2);
  EXPECT_EQ(landed, 2) << "the goal has gone";
  TrailEffectUI::Show(Goal::Diamonds, &from, &scene, land);
  hands_.Wait(0.2);
  engine::World::Instance().FindByName("Flights")->DestroyChildren();
  hands_.Wait(1);
  EXPECT_EQ(landed, 3) << "cut short";
}

}  // namespace
}  // namespace game
