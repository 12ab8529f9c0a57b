/*
 * Fills, locks or empties chosen cells of a board and checks which cell or item its finders then
 * pick. The fixture's fill helper leaves just the named cells free, so a test controls what a
 * search can return. Other tests look at an event board with cells of its own, at the energy cost
 * written into purchased items and at the items that a piece selector offers. Box and chain data
 * are set before Begin starts the board.
 */
#include "board/BoardTest.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CellsTest : public BoardTest {
 protected:
  // Free cells are recognised by address, so the pointers must lead into the board's own vector,
  // as those taken from At do.
  void FillAllBut(const std::vector<Board::Cell*>& free) {
    for (Board::Cell& cell : TheBoard().Cells()) {
      if (std::find(free.begin(), free.end(), &cell) == free.end()) cell.itemStatus = New("A2_01");
    }
  }
};

TEST_F(CellsTest, PicksRandomlyAmongTheNearestFreeCells) {
  Begin();
  Board::Cell &left = At(2, 4), &right = At(4, 4), &far = At(0, 0);
  FillAllBut({&left, &right, &far});
  int lefts = 0;
  for (int i = 0; i < 1000; ++i) {
    const Board::Cell* found = TheBoard().FindNearByEmptySlot(At(3, 4));
    ASSERT_TRUE(found == &left || found == &right);
    lefts += found == &left;
  }
  // With an even chance, 1000 draws give about 500 lefts with a standard deviation near 16, so a
  // margin of 80 hardly fails by luck.
  EXPECT_NEAR(lefts, 500, 80);
  left.blocked = right.blocked = true;
  EXPECT_EQ(TheBoard().FindNearByEmptySlot(At(3, 4)), &far);
  far.blocked = true;
  EXPECT_EQ(TheBoard().FindNearByEmptySlot(At(3, 4)), nullptr);
  EXPECT_EQ(TheBoard().FindEmptySlot(), nullptr);
}

TEST_F(CellsTest, FindsFreeNeighboursAtTheBoardEdge) {
  Begin();
  At(0, 3).blocked = true;
  EXPECT_THAT(TheBoard().FindAroundByEmptySlot(At(0, 4)), ElementsAre(&At(1, 3), &At(1, 4), &At(1, 5), &At(0, 5)));
}

TEST_F(CellsTest, FindsTheTopmostFreeCell) {
  Begin();
  // (6, 7) beats (0, 8) although it lies further right, since rows count from the top and 7 is
  // above 8.
  FillAllBut({&At(0, 8), &At(6, 7)});
  EXPECT_EQ(TheBoard().FindTopEmptySlot(), &At(6, 7));
}

TEST_F(CellsTest, EventBoardsHaveTheirOwnCells) {
  struct EventBoard : Board {
    EventBoard() : Board(5, 5) { CompleteCells(cells, 5, 5); }
    std::vector<Cell>& Cells() override { return cells; }
    void Save() override {}
    std::vector<Cell> cells;
  };
  Box("A1_01").CostEnergy = 3;
  Begin();
  EventBoard board;
  int spentOnMainBoard = 0;
  BoardHooks::Instance().EnergySpent.Add([&](int energy) { spentOnMainBoard += energy; });
  EXPECT_EQ(board.FindMergeSlot(5, 0), nullptr);
  Board::Cell& corner = *board.FindMergeSlot(4, 4);
  board.Place(New("A1_01"), &corner);
  // A 5 by 5 board has 25 cells and the box takes one, so 24 taps fill it. The tap after that
  // finds no cell and costs nothing: 100 - 24 * 3 leaves 28.
  for (int i = 0; i < 24; ++i) EXPECT_EQ(board.Tap(corner).what, TapResult::What::Made);
  EXPECT_EQ(board.Tap(corner).what, TapResult::What::NoCell);
  EXPECT_EQ(Energy(), 100 - 24 * 3);
  EXPECT_EQ(Saved().GetBoardEmptyCount(), 63);
  EXPECT_EQ(spentOnMainBoard, 0);
}

TEST_F(CellsTest, BoughtItemsCarryAnEnergyCost) {
  Begin();
  const ItemRecord bought = New("A2_04"), given = New("A2_04");
  bought->source = MergeItemSource::Purchase;
  TheBoard().Receive(bought);
  TheBoard().Receive(given);
  EXPECT_EQ(engine::ToJson(bought->costEnergy), R"({"2011":8})");
  EXPECT_TRUE(given->costEnergy.Empty());
  EXPECT_EQ(Energy(), 100);
}

TEST_F(CellsTest, APieceSelectorOffersItemsByWeight) {
  AddChain("D2", 106, 1, {.IsPuablic = true, .Weight = 1000, .DiamondCoefficient = 0.01f});
  Begin();
  EXPECT_THAT(Boxes::GetSelectMergeItemId(0), ElementsAre("D2_01"));
  EXPECT_TRUE(Boxes::GetSelectMergeItemId(1).empty()) << "each refresh makes it less likely";
}

TEST_F(CellsTest, APieceSelectorStillOffersItemsOfBoxesThatAreGone) {
  const auto offers = [](std::string_view id) {
    const auto& rows = Boxes::GetSelectMergeItemList();
    return std::any_of(rows.begin(), rows.end(), [=](const DRMergeItem* row) { return row->ConfigId == id; });
  };
  Begin();
  EXPECT_FALSE(offers("A2_01"));
  Put(0, 0, "A1_01");
  EXPECT_TRUE(offers("A2_01"));
  TheBoard().Remove(At(0, 0));
  EXPECT_TRUE(offers("A2_01"));
}

TEST_F(CellsTest, FindsItemsByTypeLevelAndState) {
  Begin();
  // Grey, bubble and item share one level, so the finders are told apart by the states they skip:
  // a movable search passes over grey, and the list searches also pass over bubbles unless asked
  // for them.
  Board::Cell &grey = Put(1, 0, NewGrey("A2_02")), &bubble = Put(2, 0, "A2_02"), &item = Put(3, 0, "A2_02"),
              &higher = Put(4, 0, "A2_03"), &box = Put(5, 0, "A1_02");
  bubble.itemStatus->itemBubble = true;
  Cooldowns::StartCD(*box.itemStatus, 60);
  MainBoard& board = TheBoard();
  EXPECT_EQ(board.FindMergeItemByType(kCommon, 2), &grey);
  EXPECT_EQ(board.FindMergeItemByType(kCommon, 0), &grey) << "any level";
  EXPECT_EQ(board.FindMovableItemByType(kCommon, 0), &bubble);
  EXPECT_EQ(board.FindMovableItemByType(kCommon, 3), &higher);
  EXPECT_THAT(board.FindMovableItemsByType(kCommon), ElementsAre(&item, &higher));
  EXPECT_THAT(board.FindMovableItemsByType(kCommon, 2), ElementsAre(&item));
  EXPECT_THAT(board.FindMovableItemsByType(kCommon, 2, true), ElementsAre(&bubble, &item));
  // Zero means any level to the single finders above, but here it is taken literally and matches
  // nothing.
  EXPECT_THAT(board.FindMovableItemsByType(kCommon, 0), IsEmpty());
  EXPECT_THAT(board.FindMovableItemsByConfigId("A2_02", true), ElementsAre(&bubble, &item));
  EXPECT_TRUE(board.HasDuplicatedItem(bubble));
  EXPECT_FALSE(board.HasDuplicatedItem(item));
  EXPECT_EQ(board.FindMergeItemInCD(kBox, 2), &box);
  EXPECT_EQ(board.FindMergeItemInCD(kBox, 1), nullptr);
  EXPECT_EQ(board.FindMergeItemMaxLevel(kCommon), &higher);
  EXPECT_EQ(board.FindMergeItemMaxLevelUnlock(), &grey);
  EXPECT_THAT(board.GetItemsForTinyOrder(), ElementsAre("A2_03", "A2_04", "A2_05"));
}

}  // namespace
}  // namespace game
