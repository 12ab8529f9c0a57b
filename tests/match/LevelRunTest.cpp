#include "engine/base/files/Files.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Label.h"
#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"
#include "game/data/FindRow.h"
#include "game/data/rows/MatchRows.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/play/LevelRun.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/NewUserGuideUI.h"
#include "launch/Road.h"

namespace game {
namespace {

// A player who plays the levels by touch.
class LevelRunTest : public RoadTest {
 protected:
  void GoToLevels() {
    ASSERT_NO_FATAL_FAILURE(GoHome());
    LevelStake::EnterLevels();
    ASSERT_TRUE(Sees("LollipopBtn"));
    WaitForCurtain();
  }
  void PlayLevel(int level) {
    PuzzleMatchManager::SetCurrentLevel(level);
    LevelStake::EnterLevels();
    ASSERT_TRUE(StepUntil([this] { return CanReach("PlayBtn"); }));
    hands_->Wait(0.5);
    hands_->Tap("PlayBtn");
    hands_->Wait(0.5);
  }
  void MakeTheFirstMove() {
    Begin();
    ASSERT_NO_FATAL_FAILURE(GoToLevels());
    hands_->Tap("PlayBtn");
    hands_->Wait(0.5);
    ASSERT_NO_FATAL_FAILURE(Swap());
    hands_->Wait(3);
  }
  // Continues a level whose window was closed, after `change` has modified the saved board.
  template <class F>
  void ComeBack(F&& change) {
    LevelRunProxy& saved = *ProxyManager::Get<LevelRunProxy>();
    change(*saved.Model().level);
    saved.Save();
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    LevelStake::EnterLevels();
  }
  // The button lies in the settings.
  void TapExit() {
    hands_->Tap("settingBtn");
    hands_->Tap("ExitBtn");
  }
  static const LevelRecord& Level() { return *ProxyManager::Get<LevelRunProxy>()->Model().level; }
  static int Lives() { return User().Model().LiveCount; }

  // Makes the best visible swap.
  void Swap() {
    ASSERT_TRUE(StepUntil([] { return !FindSwaps(Level()).empty(); }));
    hands_->Wait(1.5);
    const std::vector<SwapIdea> ideas = FindSwaps(Level());
    const auto best = std::max_element(ideas.begin(), ideas.end(), [](auto& a, auto& b) { return a.worth < b.worth; });
    hands_->Drag(NameOf(best->from), NameOf(best->to));
  }
  static std::string NameOf(Square at) { return engine::Format("Cells/Square{0}_{1}", at.x, at.y); }
};

TEST_F(LevelRunTest, ALevelIsWonAndTheNextOneFollows) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  User().Model().newUserGuideStatus = NewUserGuideUI::ThreeMatchGame2;
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  EXPECT_TRUE(NewUserGuideUI::IsAt(NewUserGuideUI::Task2)) << "analytics moves on to the next step of a new player";
  const int coins = User().Model().CoinCount, lives = Lives();
  for (int i = 0; i < 30 && PuzzleMatchManager::CurrentLevel() == 1; ++i) {
    if (ProxyManager::Get<LevelRunProxy>()->Model().level && Level().moves == 0) FAIL() << "an easy level was lost";
    ASSERT_NO_FATAL_FAILURE(Swap());
    hands_->Wait(1.5);
  }
  ASSERT_EQ(PuzzleMatchManager::CurrentLevel(), 2);
  EXPECT_GT(User().Model().CoinCount, coins) << "paid in the step in which the level is won";
  EXPECT_EQ(Lives(), lives);
  ASSERT_TRUE(StepUntil([this] { return CanReach("NormalBtn"); }));
  hands_->Wait(1);
  hands_->Tap("NormalBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("PlayBtn"); }));
  EXPECT_EQ(Level().level, 2);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

// The page counts tiles when they arrive at their goal.
TEST_F(LevelRunTest, CountsTilesWhenTheyReachTheirGoal) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  const auto shown = [] { return engine::World::Instance().FindByName("Left")->Get<engine::Label>()->Text(); };
  const std::string before = shown();
  ASSERT_NO_FATAL_FAILURE(Swap());
  EXPECT_EQ(shown(), before);
  EXPECT_NE(engine::ToText(Level().goals[0].left), before);
  EXPECT_TRUE(StepUntil([&] { return shown() == engine::ToText(Level().goals[0].left); }, 5));
}

// This level only asks for stitches, so removing them wins it.
TEST_F(LevelRunTest, MagicWandCanWinWithoutAMove) {
  constexpr int kStitches = 11;
  Begin();
  PuzzleMatchManager::SetCurrentLevel(kStitches);
  for (const auto booster : {CandyBoosterType::MagicWand, CandyBoosterType::BoardRoundBomb}) {
    BoosterHelper::AddAmount(booster, 1, "test");
  }
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  hands_->Tap("BoardRoundBombBtn");
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  hands_->Tap("MagicWandBtn");
  EXPECT_TRUE(StepUntil([this] { return CanReach("NormalBtn"); }));
  EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), kStitches + 1);
  EXPECT_EQ(BoosterHelper::GetBoosterCount(CandyBoosterType::BoardRoundBomb), 0) << "the booster was taken along";
}

// The coins are paid at once, so a player who closes the window during the celebration has them.
TEST_F(LevelRunTest, AHardLevelPaysMore) {
  constexpr int kStitches = 11;
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  LevelStrategyManager::UpdateDynamicStrategy(
      LevelDynamicStrategyData{.enable = true, .level_config = {{.id = kStitches, .position = 1}}});
  BoosterHelper::AddAmount(CandyBoosterType::MagicWand, 1, "test");
  ASSERT_NO_FATAL_FAILURE(PlayLevel(kStitches));
  const int before = User().Model().CoinCount, usual = 60 + 3 * Level().moves;
  hands_->Tap("MagicWandBtn");
  ASSERT_TRUE(StepUntil([] { return PuzzleMatchManager::CurrentLevel() > kStitches; }));
  const int coins = User().Model().CoinCount;
  ASSERT_TRUE(StepUntil([this] { return CanReach("ClaimBtn"); }));
  const int more = ThreeMatch().UpdateHardLevelDataAndGet(kStitches).hardLevelCoinReward;
  EXPECT_GE(more, 100);
  EXPECT_EQ(coins, before + usual + more);
  EXPECT_EQ(engine::FindVisible("coinNum")[0].object->Get<engine::Label>()->Text(), "+" + engine::ToText(more));
  for (int tap = 0; tap < 2; ++tap) hands_->Tap("ClaimBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("NormalBtn"); }));
  EXPECT_EQ(User().Model().CoinCount, coins);
}

TEST_F(LevelRunTest, DoubleTapUsesOnlyOneWand) {
  constexpr int kStitchesAndFelt = 14;
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  BoosterHelper::AddAmount(CandyBoosterType::MagicWand, 2, "test");
  ASSERT_NO_FATAL_FAILURE(PlayLevel(kStitchesAndFelt));
  for (int tap = 0; tap < 2; ++tap) hands_->Tap("MagicWandBtn");
  EXPECT_EQ(BoosterHelper::GetBoosterCount(CandyBoosterType::MagicWand), 1);
  hands_->Wait(1);
  hands_->Tap("MagicWandBtn");
  EXPECT_EQ(BoosterHelper::GetBoosterCount(CandyBoosterType::MagicWand), 0);
}

TEST_F(LevelRunTest, InterruptedLevelResumesAndCostsOneLife) {
  ASSERT_NO_FATAL_FAILURE(MakeTheFirstMove());
  const int lives = Lives(), moves = Level().moves, score = Level().score;
  for (int cut = 0; cut < 2; ++cut) {
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    EXPECT_EQ(Lives(), lives - 1);
    LevelStake::EnterLevels();
    ASSERT_TRUE(Sees("LollipopBtn"));
    WaitForCurtain();
    EXPECT_FALSE(CanReach("PlayBtn")) << "the level continues without a question";
    EXPECT_EQ(Level().moves, moves);
    EXPECT_EQ(Level().score, score);
  }
  TapExit();
  ASSERT_TRUE(Sees("ThreeMatchBtn")) << "leaving costs nothing any more, so there is no question";
  EXPECT_EQ(Lives(), lives - 1);
  User().AddLive(-Lives());
  EXPECT_FALSE(LevelStake::MayPlay()) << "the unfinished level waits for a life";
}

// The window was closed while the last tiles were falling.
TEST_F(LevelRunTest, LevelInterruptedWhileWinningIsWonOnce) {
  ASSERT_NO_FATAL_FAILURE(MakeTheFirstMove());
  ASSERT_NO_FATAL_FAILURE(ComeBack([](LevelRecord& level) {
    for (LevelGoal& goal : level.goals) goal.left = 0;
  }));
  ASSERT_TRUE(StepUntil([this] { return CanReach("NormalBtn"); }));
  const int coins = User().Model().CoinCount;
  hands_->Wait(1);
  hands_->Tap("NormalBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("PlayBtn"); }));
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  EXPECT_EQ(Level().level, 2);
  EXPECT_EQ(User().Model().CoinCount, coins);
  EXPECT_FALSE(CanReach("PlayBtn")) << "the dialog of the won level is above it";
}

// The player took the small prize, but then had to watch the ad after all.
TEST_F(LevelRunTest, LateAdPaysTheRestOfThePrize) {
  constexpr int kPrize = 10;
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  LuckySpinDialog::OpenSpinDialog({.RewardDiamondCount = kPrize});
  const int gems = User().Model().DiamondCount;
  hands_->Wait(1);
  framework::Script::Instance().Plan("Ads.show", {.seconds = 4});
  hands_->Tap("DiamondBtn");
  hands_->Wait(3);
  EXPECT_EQ(framework::Recorder::Instance().Last("Host", "level_success")->Get("click_record"), "ad_get");
  hands_->Tap("NormalBtn");
  hands_->Wait(0.5);
  EXPECT_EQ(User().Model().DiamondCount, gems) << "the dialog itself doesn't give the plain prize";
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::RewardDialog); }))
      << "the player sees the additional reward";
  EXPECT_GE(User().Model().DiamondCount, gems + kPrize / 5);
}

TEST_F(LevelRunTest, BonusLevelSharesOnlyItsNumberWithTheNextOne) {
  constexpr int kLevel = 2, kBonusMoves = 7;
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  PuzzleMatchManager::SetCurrentLevel(kLevel);
  const std::string pack(32, 'a');
  DRMatchLevel row = *All<DRMatchLevel>()[kLevel - 1];
  const int moves = std::exchange(row.Moves, kBonusMoves);
  engine::Files::Instance().Saved().Write(pack + "/Bonus/2.json", engine::ToJson(row));
  ThreeMatch().Model().bonusConfig = BonusConfig{.enable = true, .md5 = pack, .max_support_level = kLevel};
  ThreeMatch().SetBonusLevelId(kLevel);
  ThreeMatch().SetLevelDynamicStrategy(
      LevelDynamicStrategyData{.enable = true, .level_config = {{.id = kLevel, .position = 1}}});
  EXPECT_EQ(LevelRun().Record().type, LevelType::Bonus);
  EXPECT_EQ(Level().moves, kBonusMoves);
  EXPECT_EQ(LevelRun().Position(), 0) << "or the reward of the hard level after it would be paid twice";
  ThreeMatch().SetBonusLevelId(0);
  EXPECT_EQ(LevelRun().Record().moves, moves);
  EXPECT_EQ(LevelRun().Position(), 1);
}

TEST_F(LevelRunTest, BackKeyLeavesALevelThroughItsSettings) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  hands_->Back();
  hands_->Wait(0.2);
  EXPECT_TRUE(CanReach("ExitBtn"));
  hands_->Back();
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
}

TEST_F(LevelRunTest, FreeBoostersAreGivenOncePerLevel) {
  constexpr int kNeedle = 5, kMoves = 9;
  const auto leave = [this] {
    TapExit();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
  };
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  for (int time = 0; time < 2; ++time) {
    ASSERT_NO_FATAL_FAILURE(PlayLevel(kNeedle));
    EXPECT_EQ(BoosterHelper::GetBoosterCount(CandyBoosterType::Lollipop), 1) << time;
    ASSERT_NO_FATAL_FAILURE(leave());
  }
  for (int time = 0; time < 2; ++time) {
    ASSERT_NO_FATAL_FAILURE(PlayLevel(kMoves));
    EXPECT_EQ(Level().extraMoves, LevelRun::kMoreSteps) << "the moves are kept until the level has begun";
    ASSERT_NO_FATAL_FAILURE(leave());
  }
}

TEST_F(LevelRunTest, TwoQuickTapsOnlyExplainABooster) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  hands_->Tap("PlayBtn");
  hands_->Wait(0.5);
  const auto owned = [] { return BoosterHelper::GetBoosterCount(CandyBoosterType::Lollipop); };
  const engine::Vec2 button = engine::FindVisible("LollipopBtn").front().box.Centre();
  const std::string spot = engine::Format("{0},{1}", button.x, button.y);
  for (int i = 0; i < 2; ++i) hands_->Tap(spot);
  hands_->Wait(1);
  EXPECT_EQ(owned(), 0);
  hands_->Tap(spot);
  hands_->Wait(1);
  EXPECT_EQ(owned(), 1);
}

// The player had no life left, or no time.
TEST_F(LevelRunTest, OffersHelpAfterThreeLosses) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoHome());
  for (int loss = 1; loss <= 4; ++loss) {
    ThreeMatchUtils::OnLevelFail(1);
    LevelStake::EnterLevels();
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::CandyStartDialog); }));
    hands_->Wait(1);
    ASSERT_EQ(UIExtension::HasUIForm(UIFormType::ConsecutiveFailPropDialog), loss == 3) << loss;
    if (loss == 3) hands_->Tap("ConsecutiveFailPropDialog/Panel/CloseBtn");
    hands_->Wait(1);
    hands_->Tap("CandyStartDialog/Panel/CloseBtn");
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
  }
}

TEST_F(LevelRunTest, PaidHelpIsKeptUntilTheFirstMove) {
  const auto help = []() -> auto& {
    return ThreeMatch().Model().paidHelp;
  };
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  help() = {CandyBoosterType::Step5};
  ThreeMatch().Save();
  for (const bool plays : {false, true}) {
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    LevelStake::EnterLevels();
    ASSERT_TRUE(StepUntil([this] { return CanReach("PlayBtn"); }));
    hands_->Wait(0.5);
    const int moves = Level().moves;
    EXPECT_FALSE(engine::FindVisible("FreeBoosterList/FreeBooster0").empty())
        << "the dialog shows the boosters that were paid for";
    hands_->Tap("PlayBtn");
    hands_->Wait(0.5);
    EXPECT_EQ(Level().moves, moves + LevelRun::kMoreSteps);
    if (plays) {
      ASSERT_NO_FATAL_FAILURE(Swap());
    }
  }
  EXPECT_TRUE(StepUntil([&] { return help().empty(); }, 2));
}

TEST_F(LevelRunTest, OffersMoreMovesUntilAnAdIsWatched) {
  ASSERT_NO_FATAL_FAILURE(MakeTheFirstMove());
  ASSERT_NO_FATAL_FAILURE(ComeBack([](LevelRecord& level) { level.moves = 1; }));
  ASSERT_TRUE(Sees("LollipopBtn"));
  WaitForCurtain();
  ASSERT_NO_FATAL_FAILURE(Swap());
  const auto isOffered = [this] { return CanReach("GetBtn"); };
  for (const char* trouble : {"Ads.show", "Ads.reward"}) {
    ASSERT_TRUE(StepUntil(isOffered)) << "before " << trouble;
    hands_->Wait(1);
    framework::Script::Instance().Plan(trouble, framework::Outcome::Fail(7));
    hands_->Tap("GetBtn");
    hands_->Wait(0.1);
    EXPECT_EQ(Level().moves, 0);
  }
  ASSERT_TRUE(StepUntil(isOffered));
  hands_->Wait(1);
  framework::Script::Instance().Plan("Ads.show", {.kind = framework::Outcome::Kind::NoAnswer});
  hands_->Tap("GetBtn");
  hands_->Wait(3);
  TapExit();
  ASSERT_TRUE(StepUntil(isOffered)) << "no ad ever comes";
  hands_->Wait(1);
  hands_->Tap("GetBtn");
  EXPECT_TRUE(StepUntil([] { return Level().moves == LevelRun::kMoreSteps; }));
  hands_->Wait(1);
  EXPECT_FALSE(isOffered());
  EXPECT_NO_FATAL_FAILURE(Swap());
}

TEST_F(LevelRunTest, LateAdHelpsTheNextTry) {
  ASSERT_NO_FATAL_FAILURE(MakeTheFirstMove());
  ASSERT_NO_FATAL_FAILURE(ComeBack([](LevelRecord& level) { level.moves = 0; }));
  const auto answer = [this](const char* button, double seconds) {
    ASSERT_TRUE(StepUntil([&] { return CanReach(button); })) << button;
    hands_->Wait(1);
    hands_->Tap(button);
    hands_->Wait(seconds);
  };
  framework::Script::Instance().Plan("Ads.show", {.seconds = 7});
  ASSERT_NO_FATAL_FAILURE(answer("GetBtn", 3));
  TapExit();
  ASSERT_NO_FATAL_FAILURE(answer("DismissBtn", 5));
  EXPECT_FALSE(CanReach("GetBtn")) << "the level is over";
  ASSERT_NO_FATAL_FAILURE(answer("AgainBtn", 1));
  EXPECT_FALSE(engine::FindVisible("FreeBoosterList/FreeBooster0").empty()) << "the moves are kept for the next try";
}

TEST_F(LevelRunTest, BotReturnsHomeFromTheLevels) {
  Begin();
  ASSERT_NO_FATAL_FAILURE(GoToLevels());
  AutoRunGame::Instance().SwitchRun();
  EXPECT_TRUE(Reaches<ProcedureDressUpScene>());
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CandyStartDialog));
}

}  // namespace
}  // namespace game
