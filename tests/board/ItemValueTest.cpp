/*
 * Checks the value given to an item, which is read from the columns of the player's box that can
 * produce it. Boxes on the board and in storage both count, and a nested chain is valued by the
 * outer box. Tests fill the columns before Begin and then hand the player a box.
 */
#include "board/BoardTest.h"
#include "game/merge/board/rules/boxes/MergeItemUtils.h"

namespace game {
namespace {

using MergeItemUtils::GetItemCurrentTotalValue, MergeItemUtils::GetItemCurrentValue;

// A1 boxes give A2 items and B1 boxes, which in turn give B2 and rarely B3.
class ItemValueTest : public BoardTest {
 protected:
  static constexpr int kInnerBox = 2, kInner = 110, kInnerRare = 111;

  ItemValueTest() {
    AddChain("B1", kInnerBox, 1, {.BigType = "1"});
    AddChain("B2", kInner, 2, {});
    AddChain("B3", kInnerRare, 2, {.Rare = true});
    AddBox({.ConfigId = "B1_01", .CreatedItems = "B2_01,B3_01"});
  }
};

TEST_F(ItemValueTest, ThePlayersBestBoxDecidesAnItemsValue) {
  Box("A1_01").V2_03 = 5;
  Box("A1_02").V2_03 = 4;
  Box("A1_02").V2_01 = 1.5f;
  Box("A1_02").V3_02 = 9;
  Begin();
  EXPECT_EQ(GetItemCurrentValue("A2_03"), 0) << "the player has no box that gives it";
  Put(0, 0, "A1_01");
  EXPECT_EQ(GetItemCurrentValue("A2_03"), 5);
  Saved().Model().storedItems.push_back(New("A1_02"));
  // The stored A1_02 is the higher box, so its 4 replaces the 5 of A1_01 although it is less.
  EXPECT_EQ(GetItemCurrentValue(kCommon, 3), 4);
  EXPECT_EQ(GetItemCurrentValue("A3_02"), 9) << "a rare item";
  // 1.5 + 4 + 9 makes 14.5; both separators are accepted and the empty part after the last comma
  // adds nothing.
  EXPECT_EQ(GetItemCurrentTotalValue("A2_01,A2_03;A3_02,"), 14.5f);
  EXPECT_EQ(GetItemCurrentTotalValue(""), 0);
  EXPECT_EQ(GetItemCurrentValue(0, 0), 0);
}

TEST_F(ItemValueTest, OuterBoxDecidesValueOfNestedItems) {
  // The outer boxes now give B1 boxes alone. A1_02 and A2_01 below are columns of the outer box,
  // not items: B2_02 reads A1_02 and the rare B3_01 reads A2_01.
  for (const char* id : {"A1_01", "A1_02", "A1_03"}) Box(id).CreatedItems = "B1_01";
  Box("A1_01").A1_02 = 7;
  Box("A1_01").A2_01 = 8;
  Begin();
  Put(0, 0, "A1_01");
  EXPECT_EQ(GetItemCurrentValue("B2_02"), 7);
  EXPECT_EQ(GetItemCurrentValue("B3_01"), 8);
}

TEST_F(ItemValueTest, ABoxHasNoValuesForAThirdRareType) {
  EXPECT_EQ(BoxConfig::CountLevels("V4_"), 8);
  EXPECT_EQ(BoxConfig::CountLevels("V5_"), 0);
  EXPECT_EQ(BoxConfig::GetLevelValue({.A1_11 = 2.5f}, "A1_11"), 2.5f);
  EXPECT_THAT(complaints_, testing::IsEmpty());
  EXPECT_EQ(BoxConfig::GetLevelValue({}, "V5_01"), std::nullopt);
  EXPECT_THAT(complaints_, testing::ElementsAre("MergeBox can not find V5_01!"));
}

TEST_F(ItemValueTest, ItemsThatNoBoxGivesHaveNoValue) {
  Begin();
  EXPECT_EQ(GetItemCurrentValue("A1_01"), 0);
  EXPECT_THAT(complaints_, testing::ElementsAre(testing::HasSubstr("failed to get box type for item type 1")));
}

}  // namespace
}  // namespace game
