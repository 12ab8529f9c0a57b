/*
 * Gives the player more rewards than the board has room for and checks where they end up. Give
 * hands them over as order rewards, and after Deliveries::Begin they arrive on free cells or,
 * failing that, in the common storage.
 */
#include "board/BoardTest.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/Deliveries.h"
#include "game/player/Neighbours.h"

namespace game {
namespace {

class DeliveriesTest : public BoardTest {
 protected:
  /// As rewards and purchases do it.
  static void Give(const std::string& configId, int count) {
    Neighbours::Instance().AddOrderReward(
        {configId, {static_cast<int>(MergeItemSource::Purchase), TDGetSourceKey::Mall, "MiniBundle"}, count});
  }
  static const std::vector<ItemRecord>& Drawer() { return MergeStorageManager::Instance().GetAllCommonStorage(); }
};

/// The things are paid already: wherever there is no room, they lie somewhere else.
TEST_F(DeliveriesTest, NothingThatWasPaidIsLost) {
  Begin();
  Deliveries::Begin();
  for (Board::Cell& cell : TheBoard().Cells()) cell.blocked = true;
  At(2, 5).blocked = At(3, 1).blocked = false;

  Give("A2_03", 1);
  EXPECT_EQ(IdAt(At(3, 1)), "A2_03") << "what arrives comes from above";
  EXPECT_EQ(At(3, 1).itemStatus->source, MergeItemSource::Purchase);
  EXPECT_EQ(At(3, 1).itemStatus->createdFromDesc, "MiniBundle");

  const int places = MergeStorageManager::Instance().CommonStorageSize();
  // One of them takes the last free cell and places + 2 go to the drawer, two more than it has
  // places for.
  Give("A2_01", places + 3);
  EXPECT_EQ(IdAt(At(2, 5)), "A2_01");
  EXPECT_EQ(std::ssize(Drawer()), places + 2);
  // A set of the records is as large as the drawer only if none was stored twice.
  EXPECT_EQ(std::set<ItemRecord>(Drawer().begin(), Drawer().end()).size(), Drawer().size());

  TheBoard().Remove(At(2, 5));
  EXPECT_TRUE(TheBoard().TakeFromStorage(Drawer().back())) << "also those that had no place";
  EXPECT_EQ(std::ssize(Drawer()), places + 1);
}

TEST_F(DeliveriesTest, UnknownThingsAreReported) {
  Begin();
  Deliveries::Begin();
  Give("Z9_01", 2);
  EXPECT_THAT(complaints_, testing::Contains(testing::HasSubstr("Z9_01")));
}

}  // namespace
}  // namespace game
