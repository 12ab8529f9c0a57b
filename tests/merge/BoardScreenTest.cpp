#include "engine/sound/Sounds.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/services/EventManager.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "merge/BoardView.h"
#include "player/Belongings.h"

namespace game {
namespace {

// A new player at the counter, controlled by touch only.
class BoardScreenTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoToCounter();
  }

  static Board::Cell& At(int x, int y) { return *MainBoard::Instance().FindMergeSlot(x, y); }
  static std::string IdAt(int x, int y) { return ItemConfig::GetMergeItemStringId(*At(x, y).itemStatus); }
  static void ReachLevel(int level) {
    User().Model().MergeLevel = level;
    EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
  }
  static size_t FreeCells() { return MainBoard::Instance().FindEmptySlots().size(); }
};

TEST_F(BoardScreenTest, SecondTapUsesBoxesAndEqualItemsMerge) {
  const int energy = Energy();
  const size_t free = FreeCells();
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free) << "the first tap only selects";
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free - 1);
  EXPECT_EQ(Energy(), energy - 1);

  hands_->Drag("Cell2_4", "Cell3_4");
  EXPECT_EQ(IdAt(3, 4), "A2_02");
  EXPECT_EQ(FreeCells(), free);
  EXPECT_TRUE(ProxyManager::Get<MergeCollProxy>()->IsDiscovered("A2_02"));
  hands_->Drag("Cell3_4", "Cell0_0");
  EXPECT_EQ(IdAt(3, 4), "A2_02") << "locked cells accept no items";
}

TEST_F(BoardScreenTest, SelectionFrameIsDrawnAboveAllItems) {
  hands_->Tap("Cell3_3");
  hands_->Wait(0.5);
  std::string top;
  for (const engine::VisibleObject& visible : engine::VisibleObjects()) {
    const std::string& name = visible.object->Name();
    if (name == "ItemIcon" || name == "Selected") top = name;
  }
  EXPECT_EQ(top, "Selected");
}

TEST_F(BoardScreenTest, BoxGivesNothingDuringItsCooldown) {
  constexpr int kMinute = 60;
  Cooldowns::StartCD(*At(3, 3).itemStatus, kMinute);
  MainBoard::Instance().Changed();
  const size_t free = FreeCells();
  hands_->Tap("Cell3_3");
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free);
  EXPECT_TRUE(Sees("DiamondButton", 0)) << "gems can end the cooldown";

  hands_->ShiftClock(1);
  EXPECT_TRUE(StepUntil([] { return engine::FindVisible("CDTime").empty(); }));
  EXPECT_FALSE(Sees("DiamondButton", 0));
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free - 1);
}

TEST_F(BoardScreenTest, QuietFullBoardHintsAtTheDrawer) {
  constexpr int kPastry = 100, kLevel = 8;
  ReachLevel(kLevel);
  hands_->Wait(3);
  for (Board::Cell& cell : MainBoard::Instance().Cells()) {
    if (cell.blocked) continue;
    cell.itemStatus =
        MakeItem(kPastry, ItemConfig::GetMaxLevel(kPastry), MergeItemSource::Other, TDGetSourceKey::Other);
  }
  MainBoard::Instance().Changed();
  const auto isPulsing = [] {
    return engine::World::Instance().Root().FindInChildren("StorageButton")->Place().Scale().x < 0.99f;
  };
  hands_->Wait(2.5);
  EXPECT_FALSE(isPulsing());
  hands_->Wait(0.8);
  EXPECT_TRUE(isPulsing());
  hands_->Tap("Cell3_3");
  EXPECT_FALSE(isPulsing()) << "touching an item ends the hint";
}

TEST_F(BoardScreenTest, SoldAndStoredItemsCanBeRestored) {
  constexpr int kPastry = 100, kLevel = 6;
  const ItemRecord cake = MakeItem(kPastry, kLevel, MergeItemSource::Other, TDGetSourceKey::Other);
  const int coins = Coins(), price = ItemConfig::GetMergeItem(*cake)->Price;
  ASSERT_GT(price, 0);
  MainBoard::Instance().Place(cake, &At(3, 5));
  MainBoard::Instance().Changed();
  hands_->Step(2);

  hands_->Tap("Cell3_5");
  hands_->Tap("SellButton");
  EXPECT_TRUE(At(3, 5).IsEmpty());
  EXPECT_EQ(Coins(), coins + price);
  hands_->Wait(0.5);
  hands_->Tap("RevertButton");
  EXPECT_EQ(IdAt(3, 5), "A2_06");
  EXPECT_EQ(Coins(), coins);
  EXPECT_TRUE(Sees("EmptyMessagePanel", 0)) << "nothing is selected";

  hands_->Drag("Cell3_5", "StorageButton");
  EXPECT_TRUE(At(3, 5).IsEmpty());
  hands_->Step(2);
  EXPECT_FALSE(Sees("Selected", 0)) << "nothing is selected any more";
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  hands_->Tap("NormalItemTemplate[0]");
  EXPECT_TRUE(MergeStorageManager::Instance().GetAllCommonStorage().empty());
  EXPECT_TRUE(ProxyManager::Get<MergeProxy>()->HasItem("A2_06"));
}

// Items bought in the store arrive while it is open.
TEST_F(BoardScreenTest, StorePurchasesArriveAfterTheStoreCloses) {
  constexpr int kPastry = 100, kLevel = 6;
  const auto liesThere = [] {
    const std::vector<BoardView::Cell> cells = BoardView::Look().cells;
    return std::any_of(cells.begin(), cells.end(),
                       [](const auto& cell) { return cell.name == "Cell3_5" && !cell.IsFree() && cell.straight; });
  };
  UIExtension::OpenUIForm(UIFormType::MergePurchaseDialog);
  hands_->Wait(1);
  MainBoard::Instance().Place(MakeItem(kPastry, kLevel, MergeItemSource::Purchase, TDGetSourceKey::Mall), &At(3, 5));
  MainBoard::Instance().Changed();
  hands_->Wait(1);
  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  ASSERT_TRUE(StepUntil([] { return !UIExtension::HasUIForm(UIFormType::MergePurchaseDialog); }));
  EXPECT_FALSE(liesThere());
  hands_->Wait(1);
  EXPECT_TRUE(liesThere());
}

TEST_F(BoardScreenTest, EveryQuickTapOnABoxCounts) {
  constexpr int kTaps = 8;
  const size_t free = FreeCells();
  hands_->Tap("Cell3_3");
  for (int i = 0; i < kTaps; ++i) hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free - kTaps);

  hands_->Press("187,404");
  hands_->Move("190,407");
  hands_->Release();
  EXPECT_EQ(FreeCells(), free - kTaps - 1) << "a tap with a slight movement still counts";
}

TEST_F(BoardScreenTest, SlippingFingerStillTapsWhatItCannotDrag) {
  At(3, 5).itemStatus = MakeItem(100, 3, MergeItemSource::Other, TDGetSourceKey::Other);
  At(3, 5).itemStatus->itemMoveable = false;
  MainBoard::Instance().Changed();
  hands_->Step(2);
  const auto slip = [this](const char* from, const char* to) {
    hands_->Press(from);
    hands_->Move(to);
    hands_->Release();
    hands_->Wait(0.5);
  };
  slip("Cell3_5", "Cell3_6");
  EXPECT_FALSE(Sees("Selected", 0)) << "the finger has left the cell";
  slip("187,502", "194,502");
  EXPECT_TRUE(Sees("Item3_5/Body/Selected", 0)) << "a grey item";
  slip("40,404", "47,404");
  EXPECT_TRUE(Sees("TipText", 0)) << "a locked cell";
}

TEST_F(BoardScreenTest, ItemsCanBeDraggedOnceTheyHaveLanded) {
  for (Board::Cell* cell : MainBoard::Instance().FindEmptySlots()) cell->blocked = cell != &At(2, 5);
  MainBoard::Instance().Changed();
  hands_->Tap("Cell3_3");
  hands_->Tap("Cell3_3");
  const ItemRecord item = At(2, 5).itemStatus;
  hands_->Drag("Cell2_5", "StorageButton");
  EXPECT_EQ(At(2, 5).itemStatus, item) << "it is still on its way";
  hands_->Wait(0.6);
  hands_->Drag("Cell2_5", "StorageButton");
  EXPECT_EQ(MergeStorageManager::Instance().GetAllCommonStorage(), std::vector{item});
}

TEST_F(BoardScreenTest, EveryDropPlaysItsSoundOnce) {
  constexpr auto kPicked = "2073", kLands = "2026", kRefused = "2075", kMerged = "2021", kOrderReady = "2033";
  const auto heard = [this](const char* from, const char* to) {
    const auto& sounds = engine::Sounds::Instance().Latest();
    const size_t before = sounds.size();
    hands_->Drag(from, to);
    hands_->Step(2);
    std::vector<std::string> names;
    for (size_t i = before; i < sounds.size(); ++i) names.push_back(sounds[i].name);
    return names;
  };
  EXPECT_THAT(heard("Cell2_4", "Cell0_3"), testing::ElementsAre(kPicked, kRefused));
  EXPECT_THAT(heard("Cell2_4", "Cell3_3"), testing::ElementsAre(kPicked, kLands)) << "the two items swap";
  EXPECT_THAT(heard("Cell3_3", "Cell3_4"), testing::ElementsAre(kPicked, kMerged, kOrderReady));
}

TEST_F(BoardScreenTest, DraggingHighlightsAMergeTarget) {
  hands_->Press("Cell2_4");
  hands_->Move("Cell3_4");
  hands_->Wait(1);
  EXPECT_TRUE(Sees("Item3_4/Body/OverlapRing", 0));
  hands_->Move("Cell3_3");
  hands_->Wait(1);
  EXPECT_FALSE(Sees("OverlapRing", 0)) << "different items don't merge";
  EXPECT_TRUE(Sees("DropMark", 0)) << "they would swap";
  hands_->Move("Cell0_3");
  EXPECT_FALSE(Sees("DropMark", 0)) << "locked cells accept no items";
  hands_->Release();
  EXPECT_EQ(IdAt(2, 4), "A2_01") << "the item returns to its cell";
}

TEST_F(BoardScreenTest, OpeningCellAcceptsNothingUntilItsStarArrives) {
  constexpr int kOpensAt = 5;
  const ItemRecord hidden = At(3, 0).itemStatus;
  const ItemRecord twin = MakeItem(hidden->itemType, hidden->itemLevel, MergeItemSource::Other, TDGetSourceKey::Other);
  MainBoard::Instance().Place(twin, &At(3, 2));
  ReachLevel(kOpensAt);
  ASSERT_TRUE(StepUntil([] { return !At(3, 0).blocked; }));
  hands_->Drag("Cell3_2", "Cell3_0");
  EXPECT_EQ(At(3, 0).itemStatus, hidden);
  EXPECT_EQ(At(3, 2).itemStatus, twin);

  ASSERT_TRUE(Sees("Item3_0"));
  hands_->Drag("Cell3_2", "Cell3_0");
  EXPECT_TRUE(At(3, 2).IsEmpty()) << "now they merge";
}

TEST_F(BoardScreenTest, AutomaticBoxWaitsForFreeNeighbouringCells) {
  constexpr int kPastryTin = 8;
  const ItemRecord box = MakeItem(kPastryTin, 1, MergeItemSource::Other, TDGetSourceKey::Other);
  auto& row = const_cast<DRMergeBox&>(*BoxConfig::GetMergeBox(*box));
  row.IsAuto = 1;
  const size_t free = FreeCells();
  MainBoard::Instance().Place(box, &At(5, 4));
  MainBoard::Instance().Changed();
  hands_->Wait(2);
  EXPECT_EQ(box->boxLifeDamage, 3) << "one item for each free cell around the box";
  EXPECT_EQ(FreeCells(), free - 4);

  hands_->Drag("Cell5_4", "Cell2_5");
  hands_->Wait(2);
  EXPECT_EQ(box->boxLifeDamage, row.Life);
  EXPECT_NE(At(2, 5).itemStatus, box) << "the box disappears after its last item";
}

TEST_F(BoardScreenTest, BoardTipsStayInsideTheScreen) {
  for (const char* corner : {"Cell0_0", "Cell6_0", "Cell0_8", "Cell6_8"}) {
    hands_->Tap(corner);
    hands_->Wait(0.7);
    const std::vector<engine::VisibleObject> words = engine::FindVisible("TipText");
    ASSERT_EQ(words.size(), 1u) << corner;
    EXPECT_GE(words[0].box.x, 0) << corner;
    EXPECT_LE(words[0].box.x + words[0].box.w, 375) << corner;
  }
  hands_->Wait(1);
  EXPECT_FALSE(Sees("TipText", 0));
}

TEST_F(BoardScreenTest, PlayerCanLeaveDuringAnimations) {
  constexpr int kOpensCells = 5;
  ReachLevel(kOpensCells);
  ASSERT_TRUE(StepUntil([] { return !At(3, 0).blocked; }));
  complaints_.clear();
  hands_->Drag("Cell2_4", "Cell3_4");
  hands_->Tap("Cell3_3");
  hands_->Tap("Cell3_3");
  hands_->Tap("Cell0_0");
  hands_->Tap("ExitBtn");
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
  hands_->Wait(2);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

}  // namespace
}  // namespace game
