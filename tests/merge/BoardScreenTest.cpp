#include "game/core/launch/curtain/SceneTransition.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/BoxRest.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "launch/Road.h"

namespace game {
namespace {

/// A new player at the counter, who only has fingers.
class BoardScreenTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    ASSERT_TRUE(Sees("PlayButton"));
    hands_->Tap("PlayButton");
    ASSERT_TRUE(StepUntil([this] {
      hands_->Tap("187,400");
      return !engine::LookFor("ThreeMatchBtn").empty();
    }));
    ASSERT_TRUE(StepUntil([] { return !SceneTransition::Instance().IsLoading(); }));
    hands_->Wait(1);
    hands_->Tap("ThreeMatchBtn");
    ASSERT_TRUE(Sees("Cell3_3"));
    ASSERT_TRUE(StepUntil([] { return !SceneTransition::Instance().IsLoading(); }));
    hands_->Wait(1);
  }

  static Board::Cell& At(int x, int y) { return *MainBoard::Instance().FindMergeSlot(x, y); }
  static std::string IdAt(int x, int y) { return ItemConfig::ConfigIdOf(*At(x, y).itemStatus); }
  static int Energy() { return ProxyManager::Get<PowerProxy>()->PowerCount(); }
  static int Coins() { return ProxyManager::Get<UserProxy>()->Model().CoinCount; }
  static size_t FreeCells() { return MainBoard::Instance().FindEmptySlots().size(); }
};

TEST_F(BoardScreenTest, ABoxGivesOnTheSecondTapAndEqualThingsMerge) {
  const int energy = Energy();
  const size_t free = FreeCells();
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free) << "the first tap only chooses";
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free - 1);
  EXPECT_EQ(Energy(), energy - 1);

  hands_->Drag("Cell2_4", "Cell3_4");
  EXPECT_EQ(IdAt(3, 4), "A2_02");
  EXPECT_EQ(FreeCells(), free);
  hands_->Drag("Cell3_4", "Cell0_0");
  EXPECT_EQ(IdAt(3, 4), "A2_02") << "a locked cell takes nothing";
}

TEST_F(BoardScreenTest, ARestingBoxWaitsAndWakesByItself) {
  constexpr int kMinute = 60;
  MergeGameUtility::StartCD(*At(3, 3).itemStatus, kMinute);
  MainBoard::Instance().Changed();
  const size_t free = FreeCells();
  hands_->Tap("Cell3_3");
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free);
  EXPECT_TRUE(Sees("DiamondButton", 0)) << "gems would wake it";

  hands_->PassHours(1);
  EXPECT_TRUE(StepUntil([] { return engine::LookFor("CDTime").empty(); }));
  EXPECT_FALSE(Sees("DiamondButton", 0));
  hands_->Tap("Cell3_3");
  EXPECT_EQ(FreeCells(), free - 1);
}

TEST_F(BoardScreenTest, WhatWasSoldOrStoredComesBack) {
  constexpr int kPastry = 100, kLevel = 6;
  const ItemRecord cake = MakeItem(kPastry, kLevel, MergeItemSource::Other, TDGetSourceKey::Other);
  const int coins = Coins(), price = ItemConfig::Get(*cake)->Price;
  ASSERT_GT(price, 0);
  MainBoard::Instance().Place(cake, &At(3, 5));
  MainBoard::Instance().Changed();
  hands_->Step(2);

  hands_->Tap("Cell3_5");
  hands_->Tap("SellButton");
  EXPECT_TRUE(At(3, 5).IsEmpty());
  EXPECT_EQ(Coins(), coins + price);
  hands_->Tap("RevertButton");
  EXPECT_EQ(At(3, 5).itemStatus, cake);
  EXPECT_EQ(Coins(), coins);

  hands_->Drag("Cell3_5", "StorageButton");
  EXPECT_TRUE(At(3, 5).IsEmpty());
  hands_->Tap("StorageButton");
  hands_->Wait(1);
  hands_->Tap("NormalItemTemplate[0]");
  EXPECT_TRUE(MergeStorageManager::Instance().GetAllCommonStorage().empty());
  EXPECT_TRUE(ProxyManager::Get<MergeProxy>()->HasItem("A2_06"));
}

}  // namespace
}  // namespace game
