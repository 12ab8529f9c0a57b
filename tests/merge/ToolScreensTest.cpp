/*
 * Puts special items straight into the board's data, uses them by tapping the screen, and then
 * checks the board, the gems, the energy and the dialogs. Put fills a cell and calls Changed so
 * that the screen can follow. Use builds on it and works with cell (3, 4), the one that Offered
 * reads. The waits give dialogs and animations their time, and a few are short on purpose to catch
 * a moment in between.
 */
#include "board/NewItem.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Processors.h"
#include "game/player/profile/StatusProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "merge/BoardView.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::IsEmpty;

// A player at the counter who has received a special item.
class ToolScreensTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoToCounter();
  }

  static Board::Cell& At(int x, int y) { return *MainBoard::Instance().FindMergeSlot(x, y); }
  static void Put(Board::Cell& cell, const std::string& configId) {
    cell.itemStatus = New(configId);
    MainBoard::Instance().Changed();
  }
  // Puts the item beside the player's box and taps it twice.
  void Use(const std::string& configId) {
    // The tap on Cell2_4 moves the choice away from the new item, so the two taps on Cell3_4 have
    // a known meaning: the first chooses the item, the second uses it.
    Put(At(3, 4), configId);
    hands_->Wait(0.5);
    hands_->Tap("Cell2_4");
    hands_->Tap("Cell3_4");
    hands_->Tap("Cell3_4");
    hands_->Wait(1);
  }
  static bool Has(const std::string& configId) {
    return !MainBoard::Instance().FindMovableItemsByConfigId(configId).empty();
  }
  // Refers to the live list of the item in cell (3, 4). Tests copy it to compare it later, and the
  // item must still lie there.
  static std::vector<std::string>& Offered() { return At(3, 4).itemStatus->selectItems; }
};

TEST_F(ToolScreensTest, FirstRefreshIsFreeAndTheChosenItemArrives) {
  constexpr int kSecondRefresh = 10;
  const int gems = Gems();
  Use("P1_01");
  // Each number is the total paid so far, not the price of one refresh. If both quick taps
  // counted, the first round would already cost 10 instead of 0.
  for (const int paid : {0, kSecondRefresh}) {
    const std::vector<std::string> before = Offered();
    hands_->Tap("claimBtn");
    hands_->Tap("claimBtn");
    hands_->Wait(0.5);
    EXPECT_EQ(Gems(), gems - paid) << "the second of two quick taps is ignored";
    EXPECT_NE(Offered(), before);
    EXPECT_THAT(ProxyManager::Instance().Unsaved(), IsEmpty());
  }
  // Copied before the tap, because the item and its list are gone once the choice is made.
  const std::string wish = Offered()[1];
  hands_->Tap("selectBtn[1]");
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::PieceSelectorDialog));
  EXPECT_FALSE(Has("P1_01"));
  EXPECT_TRUE(Has(wish));
}

TEST_F(ToolScreensTest, SelectorLessonOffersItemsNeededByOrders) {
  constexpr auto kLesson = "100051";
  // Has to happen before the item is used, so that the lesson applies when the dialog opens.
  ProxyManager::Get<StatusProxy>()->Model().OrderCompleteSave.Increase(kLesson);
  Use("P1_01");
  const std::vector<std::string> own = Offered();
  hands_->Tap("claimBtn");
  hands_->Wait(0.5);
  EXPECT_EQ(Offered(), own) << "the lesson only changes what the dialog shows";
  hands_->Tap("selectBtn[0]");
  hands_->Wait(1);
  const std::vector<std::string> needed = BoardHooks::Instance().NeededItems();
  EXPECT_TRUE(std::any_of(needed.begin(), needed.end(), Has));
}

TEST_F(ToolScreensTest, FreeEnergyStartsOnlyAfterConfirmation) {
  Use("R1_01");
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  EXPECT_TRUE(Has("R1_01"));
  // One tap is enough here, as the item is still chosen after the dialog has closed.
  hands_->Tap("Cell3_4");
  hands_->Wait(1);
  hands_->Tap("YesBtn");
  hands_->Wait(0.3);
  EXPECT_TRUE(Has("R1_01")) << "the item is safe until its light has arrived";
  hands_->Wait(1);
  EXPECT_FALSE(Has("R1_01"));
  EXPECT_TRUE(Power().IsInInfinitePowerStatus());
}

TEST_F(ToolScreensTest, RapidTapsChooseNothingInAnOpeningDialog) {
  constexpr int kTaps = 6;
  for (const auto& [configId, button] : {std::pair{"P1_01", "selectBtn[1]"}, {"R1_01", "YesBtn"}}) {
    Use(configId);
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
    hands_->Tap("Cell3_4");
    // Use waits until the dialog has long been open, so it is closed and opened again to catch the
    // button as soon as it can be reached. The six taps then fall within about 0.3 s, and none of
    // them may choose anything.
    hands_->Await(button, 1);
    for (int i = 0; i < kTaps; ++i) {
      hands_->Tap(button);
      hands_->Wait(0.05);
    }
    hands_->Wait(1);
    EXPECT_TRUE(Has(configId));
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
  }
}

TEST_F(ToolScreensTest, BottomBarStartsAndCancelsProcessing) {
  Use("N1_01");
  At(3, 4).itemStatus->processingItemId = "A2_06";
  MainBoard::Instance().Changed();
  hands_->Wait(0.5);
  const int gems = Gems();
  hands_->Tap("StartButton");
  // So short a wait lets the tap on SkipButton come just after the start, when it must not cost
  // gems.
  hands_->Wait(0.1);
  hands_->Tap("SkipButton");
  hands_->Wait(1);
  EXPECT_EQ(Gems(), gems) << "the second tap must not hit the skip button";
  EXPECT_EQ(Processors::GetProcessorState(*At(3, 4).itemStatus), Processors::ProcessorState::processing);
  hands_->Tap("ProcessingCancel");
  hands_->Wait(1);
  EXPECT_TRUE(Has("A2_06"));
  EXPECT_TRUE(Sees("EmptyText", 0));
}

TEST_F(ToolScreensTest, BoardShowsTheEffectsOfTools) {
  constexpr auto kAccelerator = "R3_01";
  constexpr int kRazor = MergeItemType::Razor;
  const std::string finishedTool = ItemConfig::GetMergeItem(kRazor, ItemConfig::GetMaxLevel(kRazor))->ConfigId;
  const auto lies = [] {
    std::vector<std::string> pictures;
    for (const Board::Cell& cell : MainBoard::Instance().Cells()) {
      pictures.push_back(cell.blocked || cell.IsEmpty() ? ""
                                                        : "item/" + ItemConfig::GetMergeItemStringId(*cell.itemStatus));
    }
    return pictures;
  };
  // Matches lies cell by cell: both give one entry per cell and an empty text for a locked one.
  // The comparison relies on both listing the cells in the same order.
  const auto isSeen = [] {
    std::vector<std::string> pictures;
    for (const BoardView::Cell& cell : BoardView::Look().cells) pictures.push_back(cell.locked ? "" : cell.picture);
    return pictures;
  };
  // The fields left and count tell what remains: R2_01 turns one A2_06 into two A2_05, while the
  // other two targets stay as they are and only the dragged item disappears.
  const struct {
    std::string dragged, target, left;
    int count;
  } kCases[] = {{"R2_01", "A2_06", "A2_05", 2}, {kAccelerator, "A1_05", "A1_05", 1}, {"A2_06", "N1_01", "N1_01", 1}};
  for (const auto& [dragged, target, left, count] : kCases) {
    Put(At(2, 4), target);
    // Put comes first because the cooldown belongs to the item that lies there. Without it the
    // accelerator would have nothing to shorten.
    if (dragged == kAccelerator) Cooldowns::StartCD(*At(2, 4).itemStatus, 600);
    Put(At(3, 4), dragged);
    hands_->Wait(0.5);
    hands_->Drag("Cell3_4", "Cell2_4");
    hands_->Wait(0.5);
    EXPECT_FALSE(Has(dragged));
    EXPECT_EQ(MainBoard::Instance().FindMovableItemsByConfigId(left).size(), count) << dragged;
    EXPECT_EQ(isSeen(), lies()) << dragged;
  }
  Use(finishedTool);
  EXPECT_EQ(MergeStorageManager::Instance().GetSpecialStorageCount(finishedTool), 1);
  EXPECT_EQ(isSeen(), lies());
}

TEST_F(ToolScreensTest, DoubleEnergyDoublesThePriceOfATap) {
  const auto priceOfTap = [this] {
    const int energy = Energy();
    hands_->Tap("Cell3_3");
    return energy - Energy();
  };
  // This tap only chooses the box. From then on, each single tap in priceOfTap uses it and shows
  // its price.
  hands_->Tap("Cell3_3");
  EXPECT_FALSE(Sees("BtnEnter", 0)) << "locked for beginners";
  EXPECT_EQ(priceOfTap(), 1);
  User().Model().MergeLevel = DRCommonConfigHelper::DoubleEnergyOpenLv();
  User().Save();
  EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
  // The names tell the state before the tap: offBtn turns the doubling on, so the price becomes 2,
  // and onBtn brings it back to 1.
  for (const auto& [button, price] : {std::pair{"offBtn", 2}, {"onBtn", 1}}) {
    hands_->Tap("BtnEnter");
    hands_->Wait(0.5);
    hands_->Tap(button);
    hands_->Wait(0.5);
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
    EXPECT_EQ(priceOfTap(), price);
    EXPECT_THAT(ProxyManager::Instance().Unsaved(), IsEmpty());
  }
}

}  // namespace
}  // namespace game
