#include "board/BoardTest.h"
#include "game/merge/board/rules/Hints.h"

namespace game {
namespace {

class HintsTest : public BoardTest {
 protected:
  HintsTest() {
    AddChain("H2", MergeItemType::Cash, 5, {.BigType = "4"});
    Begin();
  }
  void Lay(const std::vector<std::string>& items) {
    for (Board::Cell& cell : TheBoard().Cells()) cell.itemStatus = NoItem();
    for (size_t x = 0; x < items.size(); ++x) Put(static_cast<int>(x), 0, items[x]);
  }
  // The first order is that of the guest on the left.
  static Hints::Orders Guests(const Hints::Needs& needs) {
    return {needs, needs.size(), needs.empty() ? Hints::Ids() : needs.front()};
  }
};

// The side story's card has everything kept that it asks for.
TEST_F(HintsTest, KeepsEachPieceForTheCardsBesideTheGuests) {
  Lay({"A2_01", "A2_01", "A2_01"});
  const Hints::Needs needs{{"A2_03"}, {"A2_01", "A2_01"}};
  EXPECT_TRUE(Hints::FindPairs(TheBoard(), {needs, 2, {"A2_03"}}));
  EXPECT_FALSE(Hints::FindPairs(TheBoard(), {needs, 1, {"A2_03"}}));
}

TEST_F(HintsTest, SuggestsMergesThatHelpTheFirstGuest) {
  const struct {
    std::vector<std::string> items;
    Hints::Needs needs;
    int one, other;  // -1 for none
  } kCases[] = {
      {{"A2_01", "A3_01", "A2_01"}, {{"A2_03"}}, 0, 2},
      {{"A2_03", "A2_03"}, {{"A2_02"}}, -1, -1},  // too high for this guest
      {{"A2_01", "A2_01"}, {{"A3_02"}}, 0, 1},    // from the same box
      {{"A2_01", "A2_01"}, {}, -1, -1},
      {{"A2_01", "A2_01"}, {{"A2_03"}, {"A2_01"}}, -1, -1},                    // one of them is for the other guest
      {{"A2_01", "A2_01", "A2_01"}, {{"A2_03"}, {"A2_01"}}, 1, 2},             //
      {{"A2_01", "A2_01", "A2_01"}, {{"A2_03"}, {"A2_01"}, {"A2_01"}}, 1, 2},  // one is kept, whoever wants it
      {{"A2_01", "A2_01", "A1_01", "A1_01"}, {{"A2_03"}}, 2, 3},               // boxes are worth more
  };
  for (const auto& [items, needs, one, other] : kCases) {
    Lay(items);
    const auto pair = Hints::FindPairs(TheBoard(), Guests(needs));
    EXPECT_EQ(pair ? pair->one->x : -1, one) << testing::PrintToString(items);
    EXPECT_EQ(pair ? pair->other->x : -1, other) << testing::PrintToString(items);
  }
}

TEST_F(HintsTest, KeepsTheItemThatCanBeServedRatherThanAGreyOne) {
  Lay({"A2_01", "A2_01"});
  TheBoard().Cells()[0].itemStatus->itemMoveable = false;
  EXPECT_FALSE(Hints::FindPairs(TheBoard(), Guests({{"A2_03"}, {"A2_01"}})));
  EXPECT_TRUE(Hints::FindPairs(TheBoard(), Guests({{"A2_03"}})));
}

TEST_F(HintsTest, TheFirstOrderNeedNotStandLeftmost) {
  Lay({"A2_01", "A2_01"});
  EXPECT_FALSE(Hints::FindPairs(TheBoard(), {{{"A2_03"}, {"H2_03"}}, 2, {"H2_03"}}));
  EXPECT_TRUE(Hints::FindPairs(TheBoard(), {{{"A2_03"}, {"H2_03"}}, 2, {"H2_03"}}, false));
  EXPECT_TRUE(Hints::FindPairs(TheBoard(), {{{"H2_03"}, {"A2_03"}}, 2, {"A2_03"}}));
}

TEST_F(HintsTest, SuggestsABoxThatGivesMissingItems) {
  const struct {
    std::vector<std::string> items;
    Hints::Needs needs;
    int box;
  } kCases[] = {
      {{"A2_02", "A1_01"}, {{"A2_03"}}, 1},           {{"A2_03", "A1_01"}, {{"A2_03"}}, -1},
      {{"A2_03", "A1_01"}, {{"A2_03", "A2_03"}}, -1},  // it is on the board, if only once
      {{"A2_03", "A1_01"}, {{"H2_03"}}, -1},           // it gives no coins
      {{"A2_02", "A1_01", "H2_05"}, {{"A2_03"}}, 2},
  };
  for (const auto& [items, needs, box] : kCases) {
    Lay(items);
    const Board::Cell* found = Hints::FindTipBox(TheBoard(), Guests(needs));
    EXPECT_EQ(found ? found->x : -1, box) << testing::PrintToString(items);
  }
}

}  // namespace
}  // namespace game
