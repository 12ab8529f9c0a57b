/*
 * Plays the guides at the merge board as a player would and checks that they can be finished and
 * leave the counter usable. A table of lessons says which guide to leave open, how to lay the
 * board and which step keys to expect. GoToLesson restores a saved new player, marks the other
 * guides as finished, prepares the state, writes it to disk and then enters the counter. From
 * there the tests let Follow do as shown and compare its keys, or stop at a step and disturb it.
 * The last two tests build single steps by hand instead.
 */
#include "board/NewItem.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/OrderNeedItem.h"
#include "game/passes/daily/BoutiqueDayDialog.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIFormType.h"
#include "guides/Pupil.h"
#include "player/Belongings.h"
#include "support/ContentFiles.h"

namespace game {
namespace {

using testing::ElementsAreArray;
using testing::IsEmpty;

// The slot is dereferenced unchecked, so the coordinates must lie on the board. The result is the
// board's own cell, and writing to it changes the game at once.
Board::Cell& At(int x, int y) {
  return *MainBoard::Instance().FindMergeSlot(x, y);
}

// Puts an item on the board for the next visit to the counter.
ItemRecord Put(int x, int y, const std::string& configId) {
  // Replaces whatever the cell held. Callers go on changing the item through the returned record,
  // for example its boxLifeDamage.
  At(x, y).itemStatus = New(configId);
  MainBoard::Instance().Changed();
  return At(x, y).itemStatus;
}

void ReachLevel(int level) {
  User().Model().MergeLevel = level;
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
}

// Ends when FindEmptySlot returns null, which relies on Put occupying the slot just found. Items
// already on the board stay where they are.
void FillBoard(const std::string& configId) {
  while (Board::Cell* free = MainBoard::Instance().FindEmptySlot()) Put(free->x, free->y, configId);
}

// Includes the last order: FinishOrders(100045) marks the 45 orders from 100001 to 100045. The
// default for the order to leave out is 0, which lies below the range and so excludes nothing.
void FinishOrders(int last, int but = 0) {
  for (int order = 100001; order <= last; ++order) {
    if (order != but) Orders().Line().SetOrderDone(order);
  }
}

void MergeFirstPair() {
  MainBoard::Instance().Drop(At(2, 4), At(3, 4));
}

// The item must be a box, since its box config is dereferenced unchecked. The click count is set
// to the config's ClickCD before the cooldown starts.
ItemRecord PutCoolingDown(int x, int y, const std::string& configId) {
  constexpr int kCooldown = 240;
  const ItemRecord box = Put(x, y, configId);
  box->boxClickTimes = BoxConfig::GetMergeBox(*box)->ClickCD;
  Cooldowns::StartCD(*box, kCooldown);
  return box;
}

// The situation in which a guide appears, and its steps.
struct Lesson {
  // Name of a chain in guides/counter.json. LeaveOnly marks the steps of the other chains as
  // finished, so a name that matches no chain, such as "none", closes them all.
  const char* guide;
  void (*prepare)();
  std::vector<std::string> steps = {};
  std::vector<const char*> taps = {};  // what the player does alone before that
};

// Tests take the first entry for the beginners' guide and the last for the shop lesson, so new
// lessons belong between the two.
const std::vector<Lesson> kLessons = {
    {"MergeGameGuide", [] {}, {"FirstMergeGuide", "FirstOrderGuide", "FirstBoxGuide", "SecondBoxGuide"}},
    {"MergeTwoItems",
     [] {
       MergeFirstPair();
       for (const int y : {5, 6}) Put(3, y, "A2_01");
     },
     {"MergeTwoItems"}},
    {"EnergyCheastGuide",
     [] { Put(3, 5, "I1_01"); },
     {"EnergyCheastGuide_S1", "EnergyCheastGuide_S2", "EnergyCheastGuide_S3"}},
    {"ClickOrderRewardGuide",
     [] {
       Orders().AddOrderReward({"A1_01", GetSourceInfo::Get("")});  // ignore earlier rewards
     },
     {"ClickOrderRewardGuide"}},
    {"MagicHatGuide", [] { PutCoolingDown(3, 5, "M1_01"); }, {"MagicHatCDGuide"}, {"Cell3_5"}},
    {"BubbleGuide",
     [] {
       FinishOrders(DRCommonConfigHelper::BubbleUnlockNeedOrderId());
       MergeBubbleConfig bubble;
       bubble.id = DRCommonConfigHelper::BubbleUnlockNeedConfigId();
       bubble.cd = 60;
       At(3, 5).itemStatus = Bubbles::MakeBubble(bubble, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial);
     },
     {"BubbleFirstClickGuide", "BubbleCDGuide"}},
    {"SellGuide",
     [] {
       ReachLevel(3);
       FillBoard("A2_06");
       Put(3, 5, "A2_07");
     },
     {"MergeItemSelectSellGuide", "MergeItemSellClickGuide"},
     {"Cell3_3", "Cell3_3"}},
    {"StorageGuide",
     [] {
       ReachLevel(3);
       Put(3, 5, "A2_05");
       FillBoard("A2_06");
     },
     {"MergeStorageSlideGuide", "StorageButtonGuide", "StorageItemGuide"}},
    {"JewelryBoxGuide",
     [] { Put(3, 5, "B1_01"); },
     {"JewelryBoxFirstGuide", "JewelryBoxSecondGuide", "JewelryBoxThirdGuide", "JewelryBoxForthGuide",
      "JewelryBoxFiveGuide"}},
    {"BoxCDGuide", [] { PutCoolingDown(3, 5, "A1_01"); }, {"BoxClickCDGuide", "BoxCDSkipGuide"}, {"Cell3_5"}},
    {"SplitItemGuide", [] { Put(3, 5, "B2_01"); }, {"SplitItemFirstSelectGuide"}},
    {"ScissorGuide",
     [] {
       FinishOrders(100045);
       Put(3, 5, "R2_01");
       Put(3, 6, "A2_07");
       Put(2, 6, "B2_03");
     },
     {"MergeTwoItemsForScissor", "ScissorGudie_S2"}},
    {"DoubleEnergyGuide",
     [] { ReachLevel(DRCommonConfigHelper::DoubleEnergyOpenLv()); },
     {"DoubleEnergyGuide_S1", "DoubleEnergyGuide_S2", "DoubleEnergyGuide_S3", "DoubleEnergyGuide_S4",
      "DoubleEnergyGuide_S5"}},
    {"RefresgP101Guide",
     [] {
       FinishOrders(100051);
       ProxyManager::Get<StatusProxy>()->Model().OrderCompleteSave.Increase("100051");
       Put(3, 5, "P1_01");
     },
     {"RefreshP101_S1", "RefreshP101_S2"},
     {"Cell3_5", "Cell3_5"}},
    {"BuyFromInfoPage",
     [] { FinishOrders(100047); },
     {"BuyFromInfoPage_S1", "BuyFromInfoPage_S2", "BuyFromInfoPage_S3", "BuyFromInfoPage_S4"}},
};

class CounterGuidesTest : public Pupil {
 protected:
  // The order matters: LeaveOnly runs before the lesson's preparation, which may open further
  // guides again, and makeHard runs last so that it can fill the cells and spend the energy that
  // the preparation has left.
  void GoToLesson(
      const Lesson& lesson, void (*makeHard)() = [] {}) {
    BeginAnew();
    LeaveOnly(lesson.guide);
    lesson.prepare();
    makeHard();
    // KillAndRestart keeps just what is on the disk. Without this, a kill after the first taps
    // could also lose the prepared board.
    engine::Store::Instance().Flush();
    hands_->Tap("ThreeMatchBtn");
    for (const char* tap : lesson.taps) {
      hands_->Await(tap);
      hands_->Tap(tap);
      hands_->Wait(0.1);
    }
  }
};

TEST_F(CounterGuidesTest, EveryGuideCompletesOnAnyScreenSize) {
  constexpr engine::Vec2 kTablet{768, 1024}, kNarrow{1080, 2400};
  for (const Lesson& lesson : kLessons) {
    SCOPED_TRACE(lesson.guide);
    // Lessons take turns between the two sizes, so each is played on one of them, and inserting a
    // lesson swaps the size of those after it. The size is set before GoToLesson, which starts the
    // app anew.
    size_ = size_.x == kTablet.x ? kNarrow : kTablet;
    GoToLesson(lesson);
    EXPECT_THAT(Follow(), ElementsAreArray(lesson.steps));
    EXPECT_TRUE(CanReach("Cell3_3") || CanReach("CloseBtn"));
  }
}

// The guide continues or leaves the player alone, whatever was saved.
TEST_F(CounterGuidesTest, KillBetweenStepsNeverTrapsThePlayer) {
  for (const Lesson& lesson : kLessons) {
    // Counts taps, not steps, as a step can take several. A lesson with four steps is killed after
    // 1, 2, 3 and 4 taps.
    for (int taps = 1; taps <= static_cast<int>(lesson.steps.size()); ++taps) {
      SCOPED_TRACE(engine::Format("{0}, killed after {1} taps", lesson.guide, taps));
      GoToLesson(lesson);
      Follow(taps);
      // After an even number of taps everything is on the disk; after an odd number the latest
      // changes may be lost. Lessons with two or more steps thus meet both kinds of kill.
      if (taps % 2 == 0) engine::Store::Instance().Flush();
      KillAndRestart();
      hands_->Tap("ThreeMatchBtn");
      Follow();
      EXPECT_TRUE(CanReach("Cell3_3") || CanReach("CloseBtn")) << shown::Step();
    }
  }
}

// Stricter than the test before: here the guide must finish its last step after each restart. Up
// to six taps are tried for a guide of four steps, since one step can take more than one.
TEST_F(CounterGuidesTest, TheFirstGuideGoesOnAfterEveryKill) {
  const Lesson& first = kLessons.front();
  for (int taps = 1; taps <= 6; ++taps) {
    SCOPED_TRACE(taps);
    GoToLesson(first);
    Follow(taps);
    if (taps % 2 == 0) engine::Store::Instance().Flush();
    KillAndRestart();
    hands_->Tap("ThreeMatchBtn");
    const Keys rest = Follow();
    EXPECT_TRUE(GuideFlags::CheckIfGuideFinished(first.steps.back())) << testing::PrintToString(rest);
  }
}

TEST_F(CounterGuidesTest, TheEnergyChestIsFullForItsGuide) {
  GoToLesson({"EnergyCheastGuide", [] { Put(3, 5, "I1_01")->boxLifeDamage = 4; }});
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "EnergyCheastGuide_S1"; }));
  EXPECT_EQ(At(3, 5).itemStatus->boxLifeDamage, 0);
}

TEST_F(CounterGuidesTest, EnergyItemsToMergeCannotBeCollectedEarly) {
  GoToLesson({"EnergyCheastGuide", [] { Put(3, 5, "I1_01"); }});
  Follow(3);
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "EnergyCheastGuide_S2"; }));
  // The first spot is the start of the drag. Tapping it must not use up the item, or fewer than
  // the two needed for the merge would be left.
  const std::string spark = shown::Spots().front();
  for (int taps = 0; taps < 3; ++taps) hands_->Tap(spark);
  EXPECT_EQ(MainBoard::Instance().FindMovableItemsByConfigId("I2_01").size(), 2U);
  EXPECT_THAT(Follow(), testing::ElementsAre("EnergyCheastGuide_S2", "EnergyCheastGuide_S3"));
}

TEST_F(CounterGuidesTest, BoxCannotBeStoredDuringItsGuide) {
  GoToLesson({"JewelryBoxGuide", [] { Put(3, 5, "B1_01"); }});
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "JewelryBoxFirstGuide"; }));
  hands_->Drag("Cell3_5", "BottomBar/StorageButton");
  EXPECT_THAT(Follow(), testing::Contains("JewelryBoxFiveGuide"));
}

TEST_F(CounterGuidesTest, ABoxRestsUntilItsGuideIsOver) {
  GoToLesson({"BoxCDGuide", [] { PutCoolingDown(3, 5, "A1_01"); }, {}, {"Cell3_5"}});
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "BoxClickCDGuide"; }));
  // Moves the clock on while the first step shows. If the cooldown ended under the guide, the
  // second step would have nothing left to skip.
  hands_->ShiftClock(5);
  hands_->Wait(2);
  EXPECT_THAT(Follow(), testing::ElementsAre("BoxClickCDGuide", "BoxCDSkipGuide"));
}

TEST_F(CounterGuidesTest, NeverTrapsThePlayerWithoutEnergyOrRoom) {
  for (const Lesson& lesson : kLessons) {
    SCOPED_TRACE(lesson.guide);
    GoToLesson(lesson, [] {
      // Runs after the lesson's own preparation, so only cells it left empty are filled. The cost
      // equals the whole energy, which leaves none. Lessons may stop halfway in this state, so the
      // steps aren't compared.
      FillBoard("A2_06");
      Power().CostPower({}, Energy(), false);
    });
    Follow();
    EXPECT_TRUE(CanReach("Cell3_3") || CanReach("CloseBtn")) << shown::Step();
  }
}

TEST_F(CounterGuidesTest, TheNextGuideFollowsAtOnce) {
  GoToLesson({"MergeTwoItems", [] {
                GuideFlags::SetGuideIsFinished("SplitItemFirstSelectGuide", false);
                for (const int y : {5, 6}) Put(3, y, "A2_01");
                Put(2, 5, "B2_01");
              }});
  EXPECT_THAT(Follow(1), testing::ElementsAre("SplitItemFirstSelectGuide"));
  EXPECT_TRUE(StepUntil([] { return shown::Step() == "MergeTwoItems"; }, 0.2));
}

TEST_F(CounterGuidesTest, DoubleEnergyGuideEndsWithoutABoxToDouble) {
  constexpr auto kLast = "DoubleEnergyGuide_S5";
  GoToLesson({"DoubleEnergyGuide", [] {
                ReachLevel(DRCommonConfigHelper::DoubleEnergyOpenLv());
                for (Board::Cell& cell : MainBoard::Instance().Cells()) {
                  // HasUsableItem comes first because the item is dereferenced next. With the
                  // boxes replaced, the last step is not shown but must still count as finished.
                  if (cell.HasUsableItem() && BoxConfig::GetMergeBox(*cell.itemStatus)) Put(cell.x, cell.y, "A2_06");
                }
              }});
  EXPECT_THAT(Follow(),
              testing::AllOf(testing::Contains("DoubleEnergyGuide_S4"), testing::Not(testing::Contains(kLast))));
  EXPECT_TRUE(GuideFlags::CheckIfGuideFinished(kLast));
}

// A later step must not begin because the player has already done an earlier one alone.
TEST_F(CounterGuidesTest, TheFirstStepLeftDecidesForItsGuide) {
  // The merge is already made, but the flag of the first step is still open. The later steps must
  // wait for that flag, so nothing shows until it is set by hand below.
  GoToLesson({"MergeGameGuide", MergeFirstPair});
  EXPECT_THAT(Follow(), IsEmpty());
  GuideFlags::SetGuideIsFinished("FirstMergeGuide");
  BoardHooks::Instance().GuideMayContinue();
  EXPECT_THAT(Follow(), testing::ElementsAre("FirstOrderGuide", "FirstBoxGuide", "SecondBoxGuide"));
}

TEST_F(CounterGuidesTest, SkippingAStepSkipsTheWholeGuide) {
  constexpr double kPatience = 5.5;
  BeginAnew();
  // Two steps of the same kind in one chain. Just the first is marked as one that can be skipped,
  // so the second stays away only if skipping ends the whole chain.
  PutContent({{"guides/counter.json", R"({"chains": [{"name": "Long", "steps": [
      {"key": "FirstMergeGuide", "step": "MergeTwoItems", "type": 100, "CanSkip": true},
      {"key": "Again", "step": "MergeTwoItems", "type": 100}]}]})"}});
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
  EXPECT_FALSE(CanReach("SkipButton"));
  hands_->Wait(kPatience);
  hands_->Tap("SkipButton");
  EXPECT_FALSE(StepUntil([] { return !shown::Step().empty(); }, 2));
  hands_->Tap("Cell3_3");
  EXPECT_TRUE(Sees("InfoButton", 1)) << "the guide no longer blocks the counter";
}

TEST_F(CounterGuidesTest, OnlyHighlightedTargetsCanBeTouched) {
  GoToLesson(kLessons.front());
  ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
  // The first step asks for a drag from this cell. The cell where it ends, Cell3_4, can't be
  // touched by itself.
  EXPECT_TRUE(CanReach("Cell2_4"));
  for (const char* other : {"Cell3_4", "Cell3_3", "ExitBtn", "ShopBtn"}) EXPECT_FALSE(CanReach(other)) << other;
}

TEST_F(CounterGuidesTest, GuidesWaitWhileThePlayerDragsAnItem) {
  const auto prepare = [] {
    MergeFirstPair();
    for (const int y : {5, 6}) Put(2, y, "A2_01");
    Put(3, 5, "A2_03");
  };
  GoToLesson({"MergeTwoItems", prepare}, [] { GuideFlags::Block(); });
  hands_->Await("Cell3_5");
  hands_->Press("Cell3_5");
  hands_->Move("Cell3_6");
  // Unblocked with the item still held: the guides are free to start but must hold back until the
  // release. The item then has to land where it was dragged.
  GuideFlags::Block(false);
  BoardHooks::Instance().GuideMayContinue();
  hands_->Wait(1);
  EXPECT_EQ(shown::Step(), "");
  hands_->Release();
  EXPECT_TRUE(StepUntil([] { return shown::Step() == "MergeTwoItems"; }));
  EXPECT_EQ(ItemConfig::GetMergeItemStringId(*At(3, 6).itemStatus), "A2_03");
}

// This lesson adds an item to today's offers, but must not do so again and again while the player looks at them.
TEST_F(CounterGuidesTest, WaitingGuideLeavesOpenShopOffersUnchanged) {
  GoToLesson(kLessons.back());
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "BuyFromInfoPage_S1"; }));
  UIExtension::OpenUIForm(UIFormType::MergePurchaseDialog);
  ASSERT_TRUE(StepUntil([] { return shown::Step().empty(); }));
  const auto offers = Shop().Model().DailyOffers;
  hands_->Wait(2);
  EXPECT_EQ(Shop().Model().DailyOffers, offers);
}

TEST_F(CounterGuidesTest, OffersAnItemThatThePlayerLacks) {
  const auto prepare = [] {
    FinishOrders(100047);
    Put(3, 5, "A2_07");
  };
  GoToLesson({"BuyFromInfoPage", prepare});
  ASSERT_TRUE(StepUntil([] { return shown::Step() == "BuyFromInfoPage_S1"; }));
  const auto need = MergeGuideManager::Instance()->CurrentGuide()->GuideTargets().front();
  EXPECT_FALSE(need->Get<OrderNeedItem>()->IsDone()) << "the lesson says that it is missing";
}

// A player who has left the counter once doesn't need this lesson.
TEST_F(CounterGuidesTest, ExitGuideIsShownAtMostOnce) {
  const Lesson lesson{"ExitMergeGuide", [] {}};
  // One round leaves as the guide shows, the other without it. Both must mark the guide as
  // finished, and GoToLesson opens it again for the second round.
  for (const bool alone : {false, true}) {
    GoToLesson(lesson);
    ASSERT_TRUE(StepUntil([] { return !shown::Step().empty(); }));
    WaitForCurtain();
    if (alone) {
      MergeGuideManager::Instance()->ResetAllGuides(lesson.guide);
      AtCounter::Instance().GoHome();
    } else {
      DoAsShown();
    }
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    EXPECT_TRUE(GuideFlags::CheckIfGuideFinished("ExitMergeGuide"));
  }
}

// Includes steps that no guide uses yet.
TEST_F(CounterGuidesTest, EveryStepFindsItsTargets) {
  const struct {
    GuideStep step;
    std::vector<std::string> targets;
  } kSteps[] = {
      {{.step = "MagicBallMergeGuide"}, {"Cell3_5", "Cell3_6"}},
      {{.step = "MergeTwoItemsForEnergyChest", .type = MergeItemType::Energy, .level = 1}, {"Cell4_5", "Cell4_6"}},
      {{.step = "MergeItemDoubleClickGuide", .type = MergeItemType::Energy, .level = 0}, {"Cell4_5"}},
      {{.step = "ProcessorDragGuide", .type = MergeItemType::Packer, .level = 1}, {"Cell2_6"}},
      {{.step = "MergeItemRevertGuide"}, {"RevertButton"}},
      {{.step = "ToolCollectGuide"}, {"Cell4_3"}},
  };
  // The name matches no chain, so no guide interferes. The items serve the rows of the table: the
  // two I2_01 at x = 4, for instance, are the pair expected as Cell4_5 and Cell4_6. The taps
  // remove the item at Cell2_3, which gives the revert step something to undo.
  GoToLesson(
      {"none",
       [] {
         Put(3, 5, "Q1_01");
         Put(2, 5, "A2_03");
         Put(3, 6, "A2_05");
         for (const int y : {5, 6}) Put(4, y, "I2_01");
         BoutiqueDayDialog::Sample();  // otherwise the machine would be cleared away
         Put(2, 6, "N1_01");
         Put(2, 3, "A2_04");
         Put(4, 3,
             ItemConfig::GetMergeItem(MergeItemType::Mirror, ItemConfig::GetMaxLevel(MergeItemType::Mirror))->ConfigId);
       },
       {},
       {"Cell2_3", "DeleteButton"}});
  hands_->Wait(1);
  GuideStage stage = StageAtCounter();
  for (const auto& [row, targets] : kSteps) {
    const auto step = MakeGuideStep(row, stage);
    ASSERT_TRUE(step && step->GuideShouldShow()) << row.step;
    std::vector<std::string> found;
    for (const auto& target : step->GuideTargets()) found.push_back(target->Name());
    EXPECT_EQ(found, targets) << row.step;
  }
}

// Only players of an old version have a tab for tools.
TEST_F(CounterGuidesTest, OldPlayersCanBeShownTheirTools) {
  BeginAnew();
  engine::Preferences::Instance().SetString("ActivateVersion", "1.9.9");
  LeaveOnly("none");
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("Cell3_3"));
  WaitForCurtain();
  GuideStage stage = StageAtCounter();
  const auto tab = MakeGuideStep({.step = "StorageToolTabGuide"}, stage),
             items = MakeGuideStep({.step = "StorageToolItemGuide"}, stage);
  // The step for the tab has nothing to show until the storage is open, and the step for the tools
  // is checked only once the tab has been tapped.
  EXPECT_FALSE(tab->GuideShouldShow());
  UIExtension::OpenUIForm(UIFormType::MergeStorageDialog);
  hands_->Wait(1);
  ASSERT_TRUE(tab->GuideShouldShow());
  EXPECT_FALSE(tab->CheckGuideFinished());
  hands_->Tap("SpecialItemTab");
  EXPECT_TRUE(tab->CheckGuideFinished());
  ASSERT_TRUE(items->GuideShouldShow());
  items->PrepareGuideTargets();
  hands_->Tap("InfoButton");
  EXPECT_TRUE(items->CheckGuideFinished());
}

}  // namespace
}  // namespace game
