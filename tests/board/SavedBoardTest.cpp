/*
 * Checks how a saved board is loaded, mended and searched. BeginWith stores a save as JSON under
 * the proxy's name and then starts the game, so loading and repairs are done before a test looks
 * at the cells. Tests of new boards set newBoard_ before Begin instead. Empty cells count against
 * a board 7 wide and 9 high, so 62 of 63 means that one item is left.
 */
#include "board/BoardTest.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "game/merge/board/records/Repairs.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class SavedBoardTest : public BoardTest {
 protected:
  // Begins with the saved board of an earlier run.
  void BeginWith(const std::string& save) {
    engine::Settings::Instance().SetString(MergeProxy::kName, save);
    Begin();
  }
};

TEST_F(SavedBoardTest, NewPlayersGetTheInitialBoard) {
  newBoard_ = R"({"items":[{"x":6,"y":8,"blocked":true,"blockedLevel":8,"itemStatus":{"itemType":100,"itemLevel":2}},
                           {"x":2,"y":0,"itemStatus":{"itemType":1,"itemLevel":1,"itemMoveable":true}}]})";
  Begin();
  ASSERT_EQ(Saved().Cells().size(), 63u);
  EXPECT_EQ(IdAt(At(2, 0)), "A1_01");
  EXPECT_EQ(IdAt(At(6, 8)), "A2_02");
  EXPECT_TRUE(At(6, 8).blocked);
  EXPECT_NE(At(2, 0).itemStatus->Guid, At(6, 8).itemStatus->Guid);
  EXPECT_EQ(Saved().GetEmptySlot(), 61);
  const Board::Cell& cell = At(2, 0);
  Put(2, 0, "A2_01");
  Saved().ResetMergeGame();
  EXPECT_EQ(IdAt(cell), "A1_01") << "screens keep pointers to cells, so these must not move";
  // The keys count the cells from 1 along the rows: (2, 0) gives 3, and the last cell (6, 8) gives
  // 8 * 7 + 6 + 1 = 63.
  EXPECT_THAT(Saved().CreateSnapShot(), HasSubstr(R"("3":"3_A1_01","4":"0")"));
  EXPECT_THAT(Saved().CreateSnapShot(), HasSubstr(R"("63":"1_08")"));
}

// The first item of a cell keeps it. The second one for (0, 0) and the one at x 9, beyond the last
// column 6, go into storage in the order of the save.
TEST_F(SavedBoardTest, ItemsWithoutACellGoIntoStorage) {
  BeginWith(R"({"items":[{"x":0,"y":0,"itemStatus":{"itemType":100,"itemLevel":1,"itemMoveable":true}},
                         {"x":0,"y":0,"itemStatus":{"itemType":100,"itemLevel":2,"itemMoveable":true}},
                         {"x":9,"y":1,"itemStatus":{"itemType":100,"itemLevel":3,"itemMoveable":true}},
                         {"x":1,"y":0,"itemStatus":null}]})");
  EXPECT_EQ(IdAt(At(0, 0)), "A2_01");
  EXPECT_TRUE(At(1, 0).IsEmpty());
  ASSERT_EQ(Saved().Model().storedItems.size(), 2u);
  EXPECT_EQ(ItemConfig::GetMergeItemStringId(*Saved().Model().storedItems[1]), "A2_03");
  EXPECT_THAT(complaints_, testing::Contains(HasSubstr("no cell for 100 of level 3")));
}

// A save without cells gives the player the initial board but keeps its storage, and its raw text
// is copied under another key. A reset clears the storage too.
TEST_F(SavedBoardTest, BacksUpBoardsWithoutCellsAndKeepsTheStorage) {
  newBoard_ = R"({"items":[{"x":2,"y":0,"itemStatus":{"itemType":1,"itemLevel":1,"itemMoveable":true}}]})";
  const std::string save = R"({"items":[],"storedItems":[{"itemType":100,"itemLevel":2,"itemMoveable":true}]})";
  engine::Preferences::Instance().SetString("ActivateVersion",
                                            "2.0.5");  // this version no longer has a board of its own
  BeginWith(save);
  EXPECT_EQ(IdAt(At(2, 0)), "A1_01");
  ASSERT_EQ(Saved().Model().storedItems.size(), 1u);
  EXPECT_EQ(engine::Settings::Instance().GetString("MergeProxy.unreadable"), save);
  EXPECT_THAT(complaints_, testing::Contains(HasSubstr("no cells")));
  Saved().ResetMergeGame();
  EXPECT_TRUE(Saved().Model().storedItems.empty());
}

// Type 555 and level 101 aren't in the table, so both wait with their coordinates instead of being
// lost. Items that waited in the save and are known now come back, into their cell or else into
// storage.
TEST_F(SavedBoardTest, UnknownItemsWaitUntilTheTableHasThem) {
  BeginWith(R"({"items":[{"x":1,"y":0,"itemStatus":{"itemType":555,"itemLevel":1}},
                         {"x":2,"y":0,"itemStatus":{"itemType":1,"itemLevel":101,"itemMoveable":true}}],
                "unknownItems":[{"x":3,"y":0,"itemStatus":{"itemType":100,"itemLevel":1,"itemMoveable":true}},
                                {"x":3,"y":0,"itemStatus":{"itemType":100,"itemLevel":2,"itemMoveable":true}}]})");
  EXPECT_EQ(Saved().GetBoardEmptyCount(), 62);
  EXPECT_EQ(IdAt(At(3, 0)), "A2_01");
  ASSERT_EQ(Saved().Model().storedItems.size(), 1u);
  EXPECT_EQ(ItemConfig::GetMergeItemStringId(*Saved().Model().storedItems[0]), "A2_02")
      << "another item lies in its cell";
  const std::vector<MergeItemModel>& waiting = Saved().Model().unknownItems;
  ASSERT_EQ(waiting.size(), 2u);
  EXPECT_EQ(waiting[1].x, 2);
  EXPECT_EQ(waiting[1].itemStatus->itemLevel, 101);
}

TEST_F(SavedBoardTest, RemovesRetiredItems) {
  // This puts type 300 into the table, so it must go although it is known.
  AddChain("K2", 300, 1, {});
  BeginWith(R"({"items":[{"x":0,"y":0,"itemStatus":{"itemType":126,"itemLevel":1}},
                         {"x":1,"y":0,"itemStatus":{"itemType":555,"itemLevel":1}},
                         {"x":2,"y":0,"itemStatus":{"itemType":100,"itemLevel":1}}],
                "storedItems":[{"itemType":100,"itemLevel":99},{"itemType":100,"itemLevel":2},
                               {"itemType":300,"itemLevel":1}]})");
  EXPECT_EQ(Saved().GetBoardEmptyCount(), 62);
  EXPECT_EQ(Saved().Model().storedItems.size(), 1u);
}

TEST_F(SavedBoardTest, RescalesOldBoxesOnceAndNeverNewOnes) {
  AddChain("I1", MergeItemType::EnergyChest, 3, {});
  for (const char* id : {"I1_01", "I1_02", "I1_03"}) AddBox({.ConfigId = id, .CreatedItems = "A2_01", .Life = 6});
  // These are the former lives per level, against 6 now. Level 5 had 20, so damage 11 becomes 11 *
  // 6 / 20 = 3, and the level drops to 3, the highest of the chain. Level 2 had 8, so damage 4
  // becomes 3.
  config_.push_back({.Id = 13, .Data = "1-4;2-8;3-10;5-20"});
  BeginWith(
      R"({"items":[{"x":0,"y":0,"itemStatus":{"itemType":9,"itemLevel":5,"boxLifeDamage":11,"isChangeData":false}},
                         {"x":1,"y":0,"itemStatus":{"itemType":9,"itemLevel":2,"boxLifeDamage":4,"isChangeData":false}}]})");
  EXPECT_EQ(At(0, 0).itemStatus->itemLevel, 3);
  EXPECT_EQ(At(0, 0).itemStatus->boxLifeDamage, 3);
  EXPECT_EQ(At(1, 0).itemStatus->boxLifeDamage, 3);
  Put(2, 0, "I1_01").itemStatus->boxLifeDamage = 2;
  EXPECT_FALSE(Repairs::RescaleOldBoxes(Saved().Cells()));
  EXPECT_EQ(At(2, 0).itemStatus->boxLifeDamage, 2);
}

TEST_F(SavedBoardTest, FindsItemsOnTheBoardAndElsewhere) {
  Begin();
  Put(0, 0, "A2_01");
  Put(1, 0, "A2_03");
  Put(2, 0, NewGrey("A2_05"));
  Saved().Model().storedItems.push_back(New("A3_02"));
  BoardHooks::Instance().WaitingRewards = [] { return std::vector<std::string>{"A2_04"}; };
  EXPECT_TRUE(Saved().HasItem("A2_01"));
  EXPECT_FALSE(Saved().HasItem("A2_05")) << "grey items don't count";
  EXPECT_FALSE(Saved().HasItem(kRare));
  EXPECT_TRUE(Saved().HasItemAll(kRare) && Saved().HasStoredItem(kRare));
  EXPECT_TRUE(Saved().HasItemJust("A2_03", 1));
  EXPECT_EQ(Saved().GetItemMaxLevelOnBoard(kCommon), 3);
  // The waiting reward A2_04 raises the maximum from 3 to 4, while the grey A2_05 doesn't count.
  EXPECT_EQ(Saved().GetItemMaxLevelAll(kCommon), 4);
  EXPECT_EQ(Saved().GetItemMaxLevelAll(kBox), -1);

  Put(3, 0, "A2_01");
  EXPECT_FALSE(Saved().RemoveItem("A2_01", 3));
  EXPECT_TRUE(Saved().RemoveItem("A2_01", 0)) << "none are asked for";
  // The failed call for 3 has still taken both A2_01: only A2_03 and the grey A2_05 are left, and
  // 63 - 2 = 61. A caller that wants all or nothing must count first.
  EXPECT_EQ(Saved().GetBoardEmptyCount(), 61);
}

TEST_F(SavedBoardTest, RemovesGreyItemsLastAndLockedOnesNever) {
  Begin();
  Put(0, 0, NewGrey("A2_01")).blocked = true;
  Put(1, 0, NewGrey("A2_01"));
  Put(2, 0, "A2_01").itemStatus->itemBubble = true;
  Put(3, 0, "A2_01");
  EXPECT_TRUE(Saved().RemoveItem("A2_01", 1));
  EXPECT_TRUE(At(3, 0).IsEmpty());
  // Only the grey item at (1, 0) can still be taken, so the call takes it and returns false. The
  // item in the blocked cell and the bubble remain.
  EXPECT_FALSE(Saved().RemoveItem("A2_01", 2));
  EXPECT_TRUE(At(1, 0).IsEmpty());
  EXPECT_EQ(Saved().GetBoardEmptyCount(), 61);
}

}  // namespace
}  // namespace game
