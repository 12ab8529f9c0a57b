/*
 * Checks what happens when one item is dropped on another: whether they merge, swap, move, load a
 * processor or go back, and what the merged item inherits. The bare rule is tested on loose
 * records through Merging::TryMerge, the rest through Drop on board cells. A merge also opens
 * locked neighbours, adds up energy costs and, for some boxes, wear. The constructor adds the
 * chains that these tests need before Begin is called.
 */
#include "board/BoardTest.h"
#include "engine/base/text/Format.h"
#include "game/core/services/EventManager.h"
#include "game/merge/board/rules/Merging.h"

namespace game {
namespace {

using What = DropResult::What;

class MergingTest : public BoardTest {
 protected:
  MergingTest() {
    AddChain("J1", MergeItemType::MagicBall, 1, {});
    AddChain("R1", MergeItemType::PackedCosmetis, 2, {});
    AddChain("H2", MergeItemType::Cash, 3, {});
    for (const auto& [series, type] : {std::pair("H1", MergeItemType::CashBox), {"O1", MergeItemType::TreasureBox}}) {
      // Levels 1 to 4 of both series live 10, 20, 0 and 5; the wear test depends on the level 3
      // box having a life of 0.
      constexpr int kLives[] = {10, 20, 0, 5};
      AddChain(series, type, std::size(kLives), {});
      for (int level = 1; const int life : kLives) {
        AddBox({.ConfigId = engine::Format("{0}_0{1}", series, level++), .CreatedItems = "H2_01", .Life = life});
      }
    }
  }
};

TEST_F(MergingTest, KnowsWhichItemsMerge) {
  struct Case {
    const char *dragged, *target, *result;  // "grey A2_01" can't be moved, "bubble ..." is in a bubble
  };
  constexpr Case kCases[] = {
      {"A2_01", "A2_01", "A2_02"},      {"A1_01", "A1_01", "A1_02"},      {"A2_01", "A2_02", ""},
      {"A2_01", "A3_01", ""},           {"A2_06", "A2_06", ""},           {"A2_01", "grey A2_01", "A2_02"},
      {"grey A2_01", "A2_01", "A2_02"}, {"grey A2_01", "grey A2_01", ""}, {"bubble A2_01", "A2_01", ""},
      {"A2_01", "bubble A2_01", ""},    {"R1_01", "R1_01", ""},           {"J1_01", "A2_03", "A2_04"},
      {"A2_03", "J1_01", "A2_04"},      {"J1_01", "grey A2_03", "A2_04"}, {"J1_01", "J1_01", ""},
      {"J1_01", "A1_01", ""},           {"A1_01", "J1_01", ""},           {"J1_01", "A2_06", ""},
      {"A2_06", "J1_01", ""},
  };
  Begin();
  // Splits at the first space: "grey A2_01" gives how = "grey" and the id A2_01, while a text
  // without a space is taken whole as the id.
  const auto make = [](std::string text) {
    const size_t space = text.find(' ');
    const std::string how = space == std::string::npos ? "" : text.substr(0, space);
    const ItemRecord item = New(space == std::string::npos ? text : text.substr(space + 1));
    item->itemMoveable = how != "grey";
    item->itemBubble = how == "bubble";
    return item;
  };
  for (const Case& one : kCases) {
    SCOPED_TRACE(std::string(one.dragged) + " onto " + one.target);
    const ItemRecord dragged = make(one.dragged), target = make(one.target);
    const ItemRecord result = Merging::TryMerge(*dragged, *target);
    EXPECT_EQ(result ? ItemConfig::GetMergeItemStringId(*result) : "", one.result);
    // The answer of CanMerge has to match the real outcome, also for pairs that are refused.
    EXPECT_EQ(Merging::CanMerge(*dragged, *target), result != nullptr);
    EXPECT_TRUE(!result || result->itemMoveable);
  }
}

TEST_F(MergingTest, ADropMovesMergesSwapsOrGoesBack) {
  Begin();
  Board::Cell &first = Put(0, 0, "A2_01"), &second = At(3, 3);
  const ItemRecord item = first.itemStatus;
  EXPECT_EQ(TheBoard().Drop(first, second).what, What::Moved);
  EXPECT_EQ(second.itemStatus, item);
  EXPECT_TRUE(first.IsEmpty());

  Put(0, 0, "A3_01");
  EXPECT_EQ(TheBoard().Drop(first, second).what, What::Swapped);
  EXPECT_EQ(first.itemStatus, item);

  // Replaces the item that was swapped in, so second is now grey while first still holds the
  // A2_01.
  Put(3, 3, NewGrey("A2_02"));
  EXPECT_EQ(TheBoard().Drop(first, second).what, What::Back) << "grey items can't be moved";
  EXPECT_EQ(TheBoard().Drop(second, first).what, What::Back);
  EXPECT_EQ(first.itemStatus, item);

  // Being grey does not keep a target from merging: equal levels join here, where the A2_02 above
  // sent the item back.
  Put(3, 3, NewGrey("A2_01"));
  const DropResult merged = TheBoard().Drop(first, second);
  EXPECT_EQ(merged.what, What::Merged);
  EXPECT_EQ(second.itemStatus, merged.merged);
  EXPECT_EQ(IdAt(second), "A2_02");
  EXPECT_TRUE(first.IsEmpty());

  second.blocked = true;
  Put(0, 0, "A2_02");
  EXPECT_EQ(TheBoard().Drop(first, second).what, What::Back) << "items in locked cells can't be reached";
}

TEST_F(MergingTest, OpensNeighbouringLocksUpToThePlayersLevel) {
  Begin();
  struct Lock {
    int x, y, level;
    bool opens;
  };
  // Of the four direct neighbours of (3, 3), the lock of level 7 stays shut, being above the
  // player's level. (2, 2) is diagonal and (5, 3) two columns away, so a merge at (3, 3) does not
  // reach them.
  constexpr Lock kLocks[] = {{2, 3, 0, true},  {4, 3, 1, true},  {3, 2, 6, true},
                             {3, 4, 7, false}, {2, 2, 0, false}, {5, 3, 0, false}};
  for (const Lock& lock : kLocks) {
    At(lock.x, lock.y).blocked = true;
    At(lock.x, lock.y).blockedLevel = lock.level;
  }
  const DropResult merged = TheBoard().Drop(Put(0, 0, "A2_01"), Put(3, 3, "A2_01"));
  EXPECT_EQ(merged.opened.size(), 3u);
  for (const Lock& lock : kLocks) EXPECT_EQ(At(lock.x, lock.y).blocked, !lock.opens) << lock.x << ", " << lock.y;

  // Level 7 is now reached and its lock opens without a merge, but the two remaining locks of
  // level 0 are not opened by a level up.
  User().Model().MergeLevel = 7;
  EXPECT_THAT(TheBoard().UnlockSlotsAfterLevelUp(), testing::ElementsAre(&At(3, 4)));
}

TEST_F(MergingTest, MergedItemsAddUpTheirEnergyCost) {
  Begin();
  const auto costAfter = [this](const ItemRecord& dragged, const ItemRecord& target) {
    return engine::ToJson(TheBoard().Drop(Put(0, 0, dragged), Put(1, 0, target)).merged->costEnergy);
  };
  const ItemRecord first = New("A2_03"), second = New("A2_03");
  first->costEnergy = {{"1010", 3}};
  second->costEnergy = {{"1010", 4}, {"3001", 1}};
  // Costs are added key by key: 3 + 4 for 1010, and 3001 is carried over from one side.
  EXPECT_EQ(costAfter(first, second), R"({"1010":7,"3001":1})");
  EXPECT_EQ(costAfter(New("A2_03"), NewGrey("A2_03")), R"({"1007":4})")
      << "a grey item costs the energy that it is worth";
  EXPECT_EQ(costAfter(New("J1_01"), New("A2_03")), R"({"1008":4})");
  EXPECT_EQ(costAfter(New("J1_01"), New("H2_02")), "{}");
  EXPECT_EQ(Energy(), 100);
}

TEST_F(MergingTest, MergedTreasureBoxesKeepTheirWear) {
  Begin();
  struct Case {
    const char* box;
    int damage, otherDamage, result;
  };
  // 4 + 6 gives 10 and 9 + 9 gives 18, which is still below the life of 20 of the merged level 2
  // box. O1_03, whose life is 0, and the H1 box pass no wear on.
  for (const Case& one : {Case{"O1_01", 4, 6, 10},
                          {"O1_01", 0, 0, 0},
                          {"O1_01", 0, 1, 1},
                          {"O1_01", 9, 9, 18},
                          {"O1_03", 1, 1, 0},
                          {"H1_01", 9, 9, 0}}) {
    const ItemRecord first = New(one.box), second = New(one.box);
    first->boxLifeDamage = one.damage;
    second->boxLifeDamage = one.otherDamage;
    EXPECT_EQ(TheBoard().Drop(Put(0, 0, first), Put(1, 0, second)).merged->boxLifeDamage, one.result);
  }
}

TEST_F(MergingTest, AProcessorAcceptsOneSuitableItem) {
  AddChain("N1", MergeItemType::Packer, 1, {});
  processors_ = {{.Id = 1, .ConfigId = "A2_02", .ProcessedConfigId = "R1_01", .ProcessTime = 60}};
  Begin();
  Board::Cell& processor = Put(5, 5, "N1_01");
  EXPECT_EQ(TheBoard().Drop(Put(0, 0, "A2_01"), processor).what, What::Back);
  EXPECT_EQ(TheBoard().Drop(Put(1, 0, "A2_02"), processor).what, What::Loaded);
  EXPECT_EQ(processor.itemStatus->processingItemId, "A2_02");
  EXPECT_TRUE(At(1, 0).IsEmpty());
  EXPECT_EQ(TheBoard().Drop(Put(1, 0, "A2_02"), processor).what, What::Back);

  // The processor must be empty again, or the bubble would be refused for the load and not for
  // being a bubble.
  processor.itemStatus->ClearProcessingItem();
  const ItemRecord bubble = New("A2_02");
  bubble->itemBubble = true;
  EXPECT_EQ(TheBoard().Drop(Put(1, 0, bubble), processor).what, What::Back) << "the bubble has not been opened";
  EXPECT_FALSE(At(1, 0).IsEmpty());
}

}  // namespace
}  // namespace game
