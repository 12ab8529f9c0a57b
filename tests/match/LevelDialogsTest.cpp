#include <memory>

#include "engine/app/VisibleObject.h"
#include "forms/FormsTest.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"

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
    hands_.Wait(0.3);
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

// An ad for a booster may end after the last move.
TEST_F(LevelDialogsTest, OffersBoostersThatArriveAfterTheLastMove) {
  std::optional<CandyBoosterType> used;
  Open(UIFormType::MoreStepWatchAdDialog,
       MoreStepWatchAdDialogData{.missing = {{"tile-lantern", 3}}, .UseAction = [&](auto booster) { used = booster; }});
  BoosterHelper::AddAmount(CandyBoosterType::Bomb, 1, "ad");
  hands_.Wait(0.1);
  hands_.Tap("Booster0");
  EXPECT_EQ(used, CandyBoosterType::Bomb);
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
