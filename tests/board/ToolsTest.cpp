/*
 * Checks items that act on others, either when dropped onto a target or after the question that a
 * tap asks. Drop and Tap report what has happened, and separate functions answer the question or
 * run a processor. A processor is loaded by a drop, then started, and once finished it gives its
 * product at a tap. PassSeconds moves the clock, also backwards.
 */
#include "board/BoardTest.h"
#include "game/merge/board/bar/Processing.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/handlers/SelectItemHandler.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Processors.h"

namespace game {
namespace {

using Drop = DropResult::What;
using Tapped = TapResult::What;

// Items that act on others.
class ToolsTest : public BoardTest {
 protected:
  ToolsTest() {
    AddChain("N1", MergeItemType::Packer, 2, {});
    AddChain("NPA", MergeItemType::PackedCosmetis, 1, {});
    AddChain("P1", MergeItemType::SelectBox, 1, {});
    AddChain("R1", MergeItemType::InfinitePower, 1, {.Data = "m30"});
    AddChain("R2", MergeItemType::Scissors, 1, {});
    AddChain("R3", MergeItemType::Accelerator, 1, {});
    AddChain("G2", MergeItemType::Jewelry, 1, {.BigType = "2,1"});
    // A2_02 becomes NPA_01 after 95 seconds, which is no multiple of 30, so the price for skipping
    // has to be rounded.
    processors_ = {{.Id = 1, .ConfigId = "A2_02", .ProcessedConfigId = "NPA_01", .ProcessTime = 95}};
  }

  // Fills free cells only, so call it after placing what the test needs. A2_06 is none of the ids
  // that the tests count.
  void Fill() {
    for (Board::Cell& cell : Saved().Cells()) {
      if (cell.IsEmpty()) cell.itemStatus = New("A2_06");
    }
  }
  static int Count(const std::string& configId) {
    return static_cast<int>(TheBoard().FindMovableItemsByConfigId(configId).size());
  }
};

TEST_F(ToolsTest, ScissorsCutItemsIntoTwoSmallerOnes) {
  Begin();
  const ItemRecord bubble = New("A2_05"), coolingDown = New("A1_02"), loaded = New("N1_02");
  bubble->itemBubble = true;
  Cooldowns::StartCD(*coolingDown, 60);
  loaded->processingItemId = "A2_02";
  // Refusals differ: grey and loaded targets send the scissors back, while a bubble, a cooling box
  // or other scissors change places with them.
  const struct {
    ItemRecord target;
    Drop answer;
  } kCases[] = {{New("A2_05"), Drop::Cut},      {New("A1_02"), Drop::Cut},    {New("A2_01"), Drop::TooSmall},
                {NewGrey("A2_05"), Drop::Back}, {bubble, Drop::Swapped},      {coolingDown, Drop::Swapped},
                {loaded, Drop::Back},           {New("R2_01"), Drop::Swapped}};
  for (const auto& [target, answer] : kCases) {
    Board::Cell &scissors = Put(0, 0, "R2_01"), &cell = Put(3, 3, target);
    Fill();
    const DropResult result = TheBoard().Drop(scissors, cell);
    EXPECT_EQ(result.what, answer) << ItemConfig::GetMergeItemStringId(*target);
    if (answer != Drop::Cut) continue;
    EXPECT_EQ(result.pieces[0], &cell);
    EXPECT_EQ(result.pieces[1], &scissors) << "the cell of the scissors is free now";
    for (const Board::Cell* piece : result.pieces) {
      EXPECT_EQ(piece->itemStatus->itemType, target->itemType);
      // The target is read after the cut, so its own record must keep its level: A2_05 gives two
      // new A2_04.
      EXPECT_EQ(piece->itemStatus->itemLevel, target->itemLevel - 1);
    }
  }
}

TEST_F(ToolsTest, AnAcceleratorEndsACooldownAndIsNeverWasted) {
  Begin();
  Board::Cell &tool = Put(0, 0, "R3_01"), &box = Put(3, 3, "A1_01");
  EXPECT_EQ(TheBoard().Drop(tool, box).what, Drop::NoCooldown);
  EXPECT_EQ(TheBoard().Drop(tool, Put(4, 4, "A2_03")).what, Drop::NoCooldown);
  EXPECT_EQ(IdAt(tool), "R3_01");
  Cooldowns::StartCD(*box.itemStatus, 600);
  EXPECT_EQ(TheBoard().Drop(tool, box).what, Drop::Accelerated);
  EXPECT_TRUE(tool.IsEmpty());
  EXPECT_EQ(TheBoard().Tap(box).what, Tapped::Made);

  const ItemRecord grown = New("G2_01");
  Cooldowns::StartCD(*grown, 600);
  EXPECT_EQ(TheBoard().Drop(Put(0, 0, "R3_01"), Put(3, 4, grown)).what, Drop::NoCooldown)
      << "an item that has become a box at this level";
}

TEST_F(ToolsTest, UnlimitedEnergyNeedsConfirmationAndWorksOnce) {
  constexpr int kHalfAnHour = 1800;
  Begin();
  Board::Cell& cell = Put(0, 0, "R1_01");
  const TapResult question = TheBoard().Tap(cell);
  EXPECT_EQ(question.what, Tapped::NeedsConfirmation);
  EXPECT_FALSE(Power().IsInInfinitePowerStatus());
  // The item moves between question and answer. The answer names the item and not a cell, so it is
  // still found at (5, 5), and a second answer fails because the item is gone.
  ASSERT_EQ(TheBoard().Drop(cell, At(5, 5)).what, Drop::Moved);
  EXPECT_TRUE(HandleUsePropInfinitePower(TheBoard(), question.item));
  EXPECT_FALSE(HandleUsePropInfinitePower(TheBoard(), question.item));
  EXPECT_EQ(Power().GetInfinitePowerLeftTime(), kHalfAnHour);
  EXPECT_TRUE(At(5, 5).IsEmpty());
}

TEST_F(ToolsTest, AProcessorReturnsItsProductOrItsInput) {
  Begin();
  Board::Cell& processor = Put(3, 3, "N1_01");
  MergeItemStatusModel& item = *processor.itemStatus;
  const auto load = [&] { return TheBoard().Drop(Put(0, 0, "A2_02"), processor).what; };
  ASSERT_EQ(load(), Drop::Loaded);
  EXPECT_EQ(TheBoard().Tap(processor).what, Tapped::Nothing) << "the processor was not started";
  EXPECT_EQ(TheBoard().Drop(Put(1, 0, "N1_01"), processor).what, Drop::Swapped) << "a merge would lose the item inside";
  // The swap has put the loaded processor at (1, 0) and the empty one at (3, 3). This drop swaps
  // them back, so that the cell named processor holds the loaded one again.
  TheBoard().Drop(processor, At(1, 0));

  StartProcessing(TheBoard(), item);
  // One second before the end the input can still be taken out. At 95 seconds it is too late, and
  // only the product comes out.
  PassSeconds(94);
  EXPECT_EQ(CancelProcessing(TheBoard(), processor).what, Tapped::Made);
  EXPECT_EQ(Count("A2_02"), 1);
  EXPECT_EQ(Processors::GetProcessorState(item), Processors::ProcessorState::empty);

  ASSERT_EQ(load(), Drop::Loaded);
  StartProcessing(TheBoard(), item);
  PassSeconds(95);
  EXPECT_EQ(CancelProcessing(TheBoard(), processor).what, Tapped::Nothing) << "the processor has finished";
  Fill();
  // The product waits inside until a cell is free, and then comes out just once.
  EXPECT_EQ(TheBoard().Tap(processor).what, Tapped::NoCell);
  At(6, 8).Take();
  EXPECT_EQ(TheBoard().Tap(processor).cell, &At(6, 8));
  EXPECT_EQ(IdAt(At(6, 8)), "NPA_01");
  EXPECT_EQ(TheBoard().Tap(processor).what, Tapped::Nothing);
}

TEST_F(ToolsTest, ProcessorsAndTheirProductsGoWithTheBoutiqueDay) {
  Begin();
  std::vector<ItemRecord>& stored = Saved().Model().storedItems;
  stored = {New("N1_01"), New("NPA_01"), New("A2_01")};
  Put(0, 0, "N1_01");
  Put(1, 0, "NPA_01");
  Put(2, 0, "A2_02");
  TheBoard().ClearBoutiqueDayItems();
  ASSERT_EQ(stored.size(), 1u);
  EXPECT_EQ(ItemConfig::GetMergeItemStringId(*stored[0]), "A2_01");
  EXPECT_TRUE(At(0, 0).IsEmpty() && At(1, 0).IsEmpty());
  EXPECT_EQ(IdAt(At(2, 0)), "A2_02");
}

TEST_F(ToolsTest, SkippingCostsOneGemPerHalfMinute) {
  Begin();
  User().Model().DiamondCount = 10;
  const ItemRecord item = New("N1_01");
  item->processingItemId = "A2_02";
  EXPECT_FALSE(SkipProcessing(TheBoard(), *item));
  StartProcessing(TheBoard(), *item);
  // Each half minute begun costs a gem: 95 seconds make 4, and the 90 left after 5 seconds make 3.
  // With the clock set back an hour the full 95 count again, so the price is 4 and not 3690 / 30 =
  // 123.
  EXPECT_EQ(SkipPrice(*item), 4);
  PassSeconds(5);
  EXPECT_EQ(SkipPrice(*item), 3);
  PassSeconds(-3600);
  EXPECT_EQ(SkipPrice(*item), 4) << "a clock that was set back must not prolong it";
  EXPECT_TRUE(SkipProcessing(TheBoard(), *item));
  EXPECT_EQ(Gems(), 6);
  EXPECT_EQ(Processors::GetProcessorState(*item), Processors::ProcessorState::finished);
}

TEST_F(ToolsTest, APieceSelectorBecomesTheChosenItem) {
  Begin();
  const ItemRecord first = New("P1_01");
  ASSERT_EQ(TheBoard().Tap(Put(3, 3, first)).what, Tapped::Nothing)
      << "the test's tables have none of the items of the first offer";
  first->selectItems = {"A2_03", "A2_04"};
  EXPECT_EQ(TheBoard().Tap(At(3, 3)).what, Tapped::Offers);
  EXPECT_EQ(first->selectItems.size(), 2) << "the offer stays the same";

  const TapResult result = ChooseItem(TheBoard(), first, *ItemConfig::GetMergeItem("A2_03"));
  // The piece looks for a free cell while the selector still lies in its own. Only on a full
  // board, as with the second selector below, does it take the selector's cell.
  EXPECT_NE(result.cell, &At(3, 3));
  EXPECT_TRUE(At(3, 3).IsEmpty());
  EXPECT_EQ(Count("A2_03"), 1);
  EXPECT_EQ(ChooseItem(TheBoard(), first, *ItemConfig::GetMergeItem("A2_03")).what, Tapped::Nothing)
      << "the selector is no longer on the board";

  const ItemRecord second = New("P1_01");
  Put(3, 3, second);
  Fill();
  EXPECT_EQ(ChooseItem(TheBoard(), second, *ItemConfig::GetMergeItem("A2_04")).cell, &At(3, 3));
}

}  // namespace
}  // namespace game
