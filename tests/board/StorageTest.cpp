/*
 * Checks how items leave the board by storage, sale or tap, and what tasks and orders can claim of
 * them. Common items fill slots that the player can buy more of, while finished tools go into a
 * special storage that takes no slot and pays for tasks. A sale returns an offer, which RevertSell
 * uses up once the item is back on the board.
 */
#include "board/BoardTest.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/bar/Selling.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {
namespace {

using testing::ElementsAre;
using Result = MergeStorageManager::Put;

class StorageTest : public BoardTest {
 protected:
  // L2 is a tool whose second level is the finished one. The other chains are currencies, and
  // their Price is what a tap pays out.
  StorageTest() {
    AddChain("L2", MergeItemType::Mirror, 2, {.ForSale = true});
    AddChain("H2", MergeItemType::Cash, 2, {.Price = 25});
    AddChain("I2", MergeItemType::Energy, 2, {.Price = 20});
    AddChain("J2", MergeItemType::Gem, 2, {.Price = 3});
  }
  static MergeStorageManager& Storage() { return MergeStorageManager::Instance(); }
};

TEST_F(StorageTest, CapacityGrowsWithBoughtSlots) {
  Begin();
  // There are five slots at first, so a sixth item finds none and stays in its cell.
  for (int i = 0; i < 5; ++i) EXPECT_EQ(TheBoard().PutIntoStorage(Put(i, 0, "A2_01")), Result::Common);
  Board::Cell& sixth = Put(5, 0, "A2_02");
  EXPECT_EQ(TheBoard().PutIntoStorage(sixth), Result::Full);
  EXPECT_EQ(IdAt(sixth), "A2_02");
  EXPECT_EQ(TheBoard().PutIntoStorage(Put(6, 0, "L2_02")), Result::Special) << "finished tools take no slot";

  User().Model().DiamondCount = 10;
  EXPECT_EQ(Storage().GetNextStorageSlotPrice(), 8);
  EXPECT_TRUE(Storage().BuyStorageSlot());
  EXPECT_EQ(Gems(), 2);
  EXPECT_EQ(TheBoard().PutIntoStorage(sixth), Result::Common);
  EXPECT_EQ(Storage().GetNextStorageSlotPrice(), 12);
}

TEST_F(StorageTest, RefusesBubblesAndGreyItems) {
  Begin();
  Board::Cell& bubble = Put(0, 0, "A2_01");
  bubble.itemStatus->itemBubble = true;
  EXPECT_EQ(TheBoard().PutIntoStorage(bubble), Result::Refused);
  EXPECT_EQ(TheBoard().PutIntoStorage(Put(1, 0, NewGrey("A2_01"))), Result::Refused);
}

TEST_F(StorageTest, ReturnsTheSameItemIfTheBoardHasRoom) {
  Begin();
  const ItemRecord box = New("A1_01");
  box->createdItems = {"A2_01"};
  TheBoard().PutIntoStorage(Put(0, 0, box));
  // With each cell blocked the item has nowhere to go, so the failed call must leave it in
  // storage.
  for (Board::Cell& cell : TheBoard().Cells()) cell.blocked = true;
  EXPECT_EQ(TheBoard().TakeFromStorage(box), nullptr);
  EXPECT_THAT(Storage().GetAllCommonStorage(), ElementsAre(box));
  EXPECT_THAT(Storage().GetMergeBoxes(), ElementsAre(box));
  At(4, 4).blocked = false;
  EXPECT_EQ(TheBoard().TakeFromStorage(Storage().GetAllCommonStorage().front()), &At(4, 4));
  EXPECT_EQ(At(4, 4).itemStatus, box);
  EXPECT_TRUE(Storage().GetAllCommonStorage().empty());
}

TEST_F(StorageTest, TasksTakeAllTheyCostOrNothing) {
  Begin();
  for (int i = 0; i < 2; ++i) TheBoard().Tap(Put(i, 0, "L2_02"));
  EXPECT_EQ(Storage().GetSpecialStorageCount("L2_02"), 2);
  // The amounts for one id add up: 1 + 2 is more than the 2 in storage, though each part alone
  // would fit. The next call lacks A2_01 and must not take the L2_02 either.
  EXPECT_FALSE(Storage().CostStorageItems({"L2_02", "L2_02"}, {"1", "2"}));
  EXPECT_FALSE(Storage().CostStorageItems({"L2_02", "A2_01"}, {"1", "1"}));
  EXPECT_EQ(Storage().GetSpecialStorageCount("L2_02"), 2);
  EXPECT_TRUE(Storage().CostStorageItems({"L2_02"}, {"2"}));
  // A type whose tools are all spent keeps its entry with 0.
  EXPECT_EQ(Storage().GetAllSpecialStorage(), (std::map<int, int>{{117, 0}, {118, 0}, {119, 0}}));
}

TEST_F(StorageTest, ATaskCanBePaidOnceItsCoinsAndToolsAreThere) {
  Begin();
  const DRTaskList cheap{.UnlockCost = 30, .OtherCost = "null"}, withTool{.OtherCost = "L2_02", .OtherCostNum = "1"},
      notOfferedYet{.UnlockCost = 5, .OtherCost = "null"};
  BoardHooks::Instance().CurrentTasks = [&] {
    return std::vector<const DRTaskList*>{&cheap, &withTool, &notOfferedYet};
  };
  User().Model().CoinCount = 29;
  // The first task lacks one coin and the second its tool. 29 coins would cover the 5 of the
  // third, so this also shows that the third is left out.
  EXPECT_FALSE(TaskTerms::CanPayTask());
  User().Model().CoinCount = 30;
  EXPECT_TRUE(TaskTerms::CanPayTask());
  User().Model().CoinCount = 0;
  TheBoard().Tap(Put(0, 0, "L2_02"));
  EXPECT_TRUE(TaskTerms::CanPayTask());
}

TEST_F(StorageTest, OrdersTakeMissingItemsFromStorage) {
  Begin();
  Put(0, 0, "A2_01");
  Saved().Model().storedItems = {New("A2_01"), New("A2_01")};
  const std::vector<std::string> three(3, "A2_01"), four(4, "A2_01");
  // The board has one of the three, so needs lists just the two that must come from storage. A
  // fourth is nowhere to be found.
  EXPECT_THAT(ItemRules::GetNeedStoredItems(three).needs, ElementsAre("A2_01", "A2_01"));
  EXPECT_TRUE(MergeOrderProxy::HasAll(three));
  EXPECT_FALSE(ItemRules::GetNeedStoredItems(four).hasDone);
  EXPECT_FALSE(MergeOrderProxy::HasAll(four));
}

TEST_F(StorageTest, TappingCurrencyPaysOutAtOnce) {
  Begin();
  const int coins = User().Model().CoinCount, diamonds = User().Model().DiamondCount;
  for (const char* id : {"H2_01", "I2_01", "J2_01"}) {
    EXPECT_EQ(TheBoard().Tap(Put(0, 0, id)).what, TapResult::What::Collected);
    EXPECT_TRUE(At(0, 0).IsEmpty());
  }
  EXPECT_EQ(Coins(), coins + 25);
  EXPECT_EQ(Energy(), 120);
  EXPECT_EQ(Gems(), diamonds + 3);
}

// ---- selling

TEST_F(StorageTest, SalesPayAtOnceAndCanBeUndoneOnce) {
  Begin();
  User().Model().CoinCount = 0;
  Board::Cell& cell = Put(2, 2, "A2_02");
  const ItemRecord item = cell.itemStatus;
  std::optional<SoldItem> offer = SellItem(TheBoard(), cell);
  ASSERT_TRUE(offer);
  EXPECT_TRUE(cell.IsEmpty());
  EXPECT_EQ(Coins(), 12);

  // The sale paid 12, but only 5 are left, so the undo takes 5 and stops at 0 rather than -7.
  User().Model().CoinCount = 5;
  const ItemRecord other = Put(2, 2, "A3_01").itemStatus;
  int notified = 0;
  EventManager::Instance().AddEventListener(EventId::BoardChanged, [&](engine::Args&) { ++notified; });
  Board::Cell* place = RevertSell(TheBoard(), offer);
  EXPECT_EQ(notified, 1) << "orders are notified of the returned item";
  ASSERT_TRUE(place);
  EXPECT_EQ(IdAt(*place), ItemConfig::GetMergeItemStringId(*item));
  EXPECT_EQ(cell.itemStatus, other) << "the item that lies there now stays";
  EXPECT_EQ(Coins(), 0) << "the player has spent the rest";
  EXPECT_EQ(RevertSell(TheBoard(), offer), nullptr);
}

TEST_F(StorageTest, AFullBoardOnlyDelaysUndoingASale) {
  Begin();
  std::optional<SoldItem> offer = SellItem(TheBoard(), Put(0, 0, "A2_02"));
  for (Board::Cell& cell : TheBoard().Cells()) cell.itemStatus = New("A2_01");
  EXPECT_EQ(RevertSell(TheBoard(), offer), nullptr);
  // Without a free cell the undo changes nothing: the 12 coins stay with the player and the offer
  // stays open for another try. A fresh UserModel gives the starting balance.
  EXPECT_EQ(Coins(), UserModel().CoinCount + 12);
  At(6, 8).Take();
  EXPECT_EQ(RevertSell(TheBoard(), offer), &At(6, 8));
}

TEST_F(StorageTest, BoxesAndGreyItemsCannotBeSold) {
  Begin();
  EXPECT_FALSE(SellItem(TheBoard(), Put(0, 0, "A1_01")));
  EXPECT_FALSE(SellItem(TheBoard(), Put(1, 0, NewGrey("A2_01"))));
  EXPECT_FALSE(SellItem(TheBoard(), At(2, 0)));
}

// Otherwise a player could throw away what the story can't go on without.
TEST_F(StorageTest, PartsOfToolsCanBeThrownAwayAfterTheLastTaskThatNeedsThem) {
  Begin();
  LoadTable<DRTaskList>({{.Id = 1}, {.Id = 2, .OtherCost = "L2_02", .OtherCostNum = "1"}, {.Id = 3}});
  for (const int next : {1, 2, 3}) {
    BoardHooks::Instance().NextTask = [next] { return FindRow<DRTaskList>(next); };
    // Task 2 asks for L2_02, which is made from L2_01. It forbids the sale while it lies ahead and
    // while it is next, so only task 3 allows it.
    EXPECT_EQ(SellItem(TheBoard(), Put(0, 0, "L2_01")).has_value(), next == 3) << next;
    EXPECT_TRUE(SellItem(TheBoard(), Put(1, 0, "A2_01"))) << next;
  }
}

}  // namespace
}  // namespace game
