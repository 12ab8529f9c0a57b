#include <memory>

#include "engine/app/VisibleObject.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "forms/FormsTest.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/Step5LimitBtn.h"
#include "game/match/dialogs/BaseLevelDialog.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/match/prizes/SuccessProgress.h"

namespace game {
namespace {

class LevelDialogsTest : public FormsTest {
 protected:
  template <class Data>
  void Open(int form, Data data) {
    UIExtension::OpenUIForm(form, std::make_shared<Data>(std::move(data)));
    hands_.Wait(0.5);
  }
  static void SetGems(int count) { User().AddDiamond(count - Gems(), {}); }
};

TEST_F(LevelDialogsTest, GemsRefillAllLivesOnce) {
  bool plays = false;
  User().AddLive(-User().Model().LiveCount);
  SetGems(1900);
  LevelStake::AskForLives([&] { plays = true; });
  hands_.Wait(0.5);
  for (int tap = 0; tap < 2; ++tap) {
    hands_.Tap("refillButton");
    hands_.Wait(0.1);
    EXPECT_EQ(User().Model().LiveCount, 5);
    EXPECT_EQ(Gems(), 1000);
  }
  EXPECT_ANY_THROW(hands_.Tap("playButton")) << "the gems are still on their way";
  hands_.Wait(1);
  hands_.Tap("playButton");
  hands_.Wait(0.5);
  EXPECT_TRUE(plays);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::RefillLiveDialog));
}

TEST_F(LevelDialogsTest, RefillWithTooFewGemsDoesNothing) {
  User().AddLive(-1);
  SetGems(899);
  LevelStake::AskForLives({});
  hands_.Wait(0.5);
  for (int tap = 0; tap < 2; ++tap) {
    ASSERT_NO_THROW(hands_.Tap("refillButton")) << "nothing opens above the dialog";
    hands_.Wait(1);
  }
  EXPECT_EQ(User().Model().LiveCount, 4);
  EXPECT_EQ(Gems(), 899);
}

TEST_F(LevelDialogsTest, RetryingRequiresALife) {
  void (*const ways[])() = {[] { User().AddLive(5); },
                            [] { LiveCDManager::Instance().StartLifeNotConsumeCountDown(60); }};
  for (const auto& comes : ways) {
    bool again = false;
    User().AddLive(-User().Model().LiveCount);
    Open(UIFormType::CandyLossDialog,
         CandyLossDialogData{.missing = {{"tile-lantern", 3}}, .AgainAction = [&] { again = true; }});
    hands_.Tap("AgainBtn");
    hands_.Wait(1);
    EXPECT_FALSE(again);
    ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::RefillLiveDialog));
    comes();
    hands_.Wait(1);
    hands_.Tap("playButton");
    hands_.Wait(0.5);
    EXPECT_TRUE(again);
  }
}

TEST_F(LevelDialogsTest, LevelStartsWithTheChosenBoosters) {
  using enum CandyBoosterType;
  std::vector<CandyBoosterType> taken;
  const CandyStartDialogData data{
      .levelNum = 8, .needs = {{"tile-bow", 20}}, .PlayAction = [&](const auto& chosen) { taken = chosen; }};
  PuzzleMatchManager::SelectLevel(8);
  for (const auto booster : {BoardHorizontalBomb, BoardRoundBomb}) BoosterHelper::AddAmount(booster, 1, "test");
  BoosterHelper::AddTimelimitBoardBooster(BoardColorBomb, 60);
  Open(UIFormType::CandyStartDialog, data);
  hands_.Tap("BoardRoundBombBtn");
  hands_.Tap("PlayBtn");
  hands_.Wait(0.5);
  EXPECT_THAT(taken, testing::ElementsAre(BoardRoundBomb, BoardColorBomb));
}

TEST_F(LevelDialogsTest, FreeBoosterLosesItsTickWhenItsTimeIsUp) {
  const auto isTicked = [] { return !engine::FindVisible("Taken").empty(); };
  PuzzleMatchManager::SelectLevel(8);
  BoosterHelper::AddTimelimitBoardBooster(CandyBoosterType::BoardColorBomb, 3);
  Open(UIFormType::CandyStartDialog, CandyStartDialogData{.levelNum = 8});
  EXPECT_TRUE(isTicked());
  hands_.Wait(4);
  EXPECT_FALSE(isTicked());
}

TEST_F(LevelDialogsTest, HardLevelsHaveTheirOwnColours) {
  Open(UIFormType::CandyStartDialog, CandyStartDialogData{.levelNum = 8});
  const auto* panel = engine::World::Instance().FindByClass<BaseLevelDialog>();
  const auto colour = [&] { return panel->Object().Get<engine::Image>()->Colour(); };
  const engine::Colour plain = colour();
  for (const int position : {1, 2, 0}) {
    panel->ShowSkin(position);
    EXPECT_EQ(colour() == plain, position == 0) << position;
  }
}

TEST_F(LevelDialogsTest, ExtraMovesTellWhenTheirTimeIsUp) {
  std::vector<bool> reports;
  PuzzleMatchManager::SelectLevel(8);
  BoosterHelper::AddTimelimitBoardBooster(CandyBoosterType::Step5, 3);
  Open(UIFormType::CandyStartDialog, CandyStartDialogData{.levelNum = 8});
  auto* button = engine::World::Instance().FindByClass<Step5LimitBtn>();
  ASSERT_TRUE(button && button->Object().ActiveInTree());
  button->OnCountDownCallBack = [&](bool runs) { reports.push_back(runs); };
  hands_.Wait(4);
  EXPECT_FALSE(button->Object().ActiveInTree());
  EXPECT_THAT(reports, testing::ElementsAre(false));
}

TEST_F(LevelDialogsTest, HelpIsPaidOnceAndConfirmedAtOnce) {
  int confirmed = 0;
  SetGems(899);
  Open(UIFormType::ConsecutiveFailPropDialog, ConsecutiveFailPropDialogData{.ConfirmBlock = [&](const auto& help) {
         ++confirmed;
         EXPECT_EQ(help.SpawnBoosterList.size(), 2);
       }});
  hands_.Tap("TopDiamondButton");
  hands_.Wait(1);
  EXPECT_EQ(confirmed, 0);
  SetGems(1800);
  for (int tap = 0; tap < 2; ++tap) hands_.Tap("TopDiamondButton");
  EXPECT_EQ(confirmed, 1);
  EXPECT_EQ(Gems(), 900);
  hands_.Wait(0.2);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::ConsecutiveFailPropDialog)) << "the gems are still on their way";
  hands_.Wait(1.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::ConsecutiveFailPropDialog));
}

TEST_F(LevelDialogsTest, StreakBarShowsAndReportsWhereItStands) {
  constexpr int kLevel = 100;
  PuzzleMatchManager::SelectLevel(kLevel);
  ConsecutiveSuccessHelper::SetConsecutiveSuccessDialogShowCount(1);
  Open(UIFormType::CandyStartDialog, CandyStartDialogData{.levelNum = kLevel});
  auto* bar = engine::World::Instance().FindByClass<SuccessProgress>();
  ASSERT_TRUE(bar);
  struct Case {
    int shown, count;
    bool animation;
    const char* atFirst;
    const char* later;
    std::pair<bool, bool> result;
  };
  const Case cases[] = {{3, 0, true, "0/3", "0/3", {false, true}},
                        {1, 3, true, "1/3", "3/3", {true, true}},
                        {2, 2, true, "2/3", "2/3", {false, false}},
                        {1, 3, false, "3/3", "3/3", {true, false}}};
  for (const Case& one : cases) {
    SCOPED_TRACE(testing::PrintToString(&one - cases));
    std::vector<std::pair<bool, bool>> results;
    const auto text = [&] { return bar->Object().FindInChildren("ProgressText")->Get<engine::Label>()->Text(); };
    engine::Preferences::Instance().SetInt("jane_gift_success_progress", one.shown);
    ConsecutiveSuccessHelper::SetConsecutiveSuccessCount(one.count);
    bar->RefreshUI(one.animation, [&](bool isFull, bool isAnimated) { results.emplace_back(isFull, isAnimated); });
    EXPECT_EQ(text(), one.atFirst);
    EXPECT_EQ(results.empty(), one.result.second) << "without an animation, it is done at once";
    hands_.Wait(2.5);
    EXPECT_EQ(text(), one.later);
    EXPECT_THAT(results, testing::ElementsAre(one.result));
    EXPECT_EQ(engine::Preferences::Instance().GetInt("jane_gift_success_progress"),
              one.animation ? one.count : one.shown);
  }
}

TEST_F(LevelDialogsTest, RewardCardsCanBeClosedAtAnyTime) {
  bool closed = false;
  Open(UIFormType::HardLevelRewardDialog, HardLevelRewardData{.level = 12, .closeAction = [&] { closed = true; }});
  hands_.Tap("CloseBtn");
  hands_.Wait(0.6);
  EXPECT_TRUE(closed);
}

TEST(LuckySpinDialogTest, FactorFollowsTheArrow) {
  const std::pair<float, float> cases[] = {{0, 2},     {4, 2},      {6, 2},      {10, 1.5f}, {18, 1.5f}, {20, 1.2f},
                                           {30, 1.2f}, {330, 1.2f}, {350, 1.5f}, {356, 2},   {31, 1},    {180, 1}};
  for (const auto& [angle, factor] : cases) EXPECT_EQ(LuckySpinDialog::DoubledMultipe(angle), factor) << angle;
}

// Each player gets one free card ever, and it never shows the largest amount.
TEST_F(LevelDialogsTest, FreeCardPaysImmediatelyAndOnce) {
  constexpr float kUntilMixed = 9;
  bool closed = false;
  Open(UIFormType::HardLevelRewardDialog, HardLevelRewardData{.level = 12, .closeAction = [&] { closed = true; }});
  const int coins = Coins();
  hands_.Wait(kUntilMixed);
  hands_.Tap("card2/btn");
  hands_.Tap("card2/btn");
  EXPECT_THAT(Coins() - coins, testing::AllOf(testing::Ge(100), testing::Le(200)));
  hands_.Wait(1);
  hands_.Tap("CloseBtn");
  hands_.Wait(0.5);
  EXPECT_TRUE(closed);
}

}  // namespace
}  // namespace game
