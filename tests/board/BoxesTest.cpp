/*
 * Tests what boxes give, what a tap costs and when a box cools down or bursts. Tests set up box
 * rows, call Begin, and then either draw from a box directly, to study the choice of items, or tap
 * it on the board, where energy, free cells and cooldowns matter too. The second fixture adds a
 * magic hat and a treasure box, which follow rules of their own.
 */
#include <cmath>
#include <map>

#include "board/BoardTest.h"
#include "engine/store/Settings.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerScenes.h"

namespace game {
namespace {

using testing::_, testing::ElementsAre;
using What = TapResult::What;

class BoxesTest : public BoardTest {
 protected:
  // Counts what a box gives in so many draws.
  std::map<std::string, int> Draw(MergeItemStatusModel& box, int draws) {
    std::map<std::string, int> given;
    for (int i = 0; i < draws; ++i) {
      // Asks for the choice alone, so no energy is spent and no cell is needed, however many draws
      // are made.
      const DRMergeItem* item = Boxes::PickMergeItemFromBox(box, TheBoard().ShownInOrders(), TheBoard().Cells()).item;
      // A draw that yields no item is counted under "".
      ++given[item ? item->ConfigId : ""];
    }
    return given;
  }
  // Taps the box and removes the item that it gives.
  TapResult Tap(Board::Cell& box) {
    const TapResult result = TheBoard().Tap(box);
    // Keeps the board from filling up over many taps. The result still holds the item after it has
    // left its cell.
    if (result.what == What::Made) result.cell->Take();
    return result;
  }
};

TEST_F(BoxesTest, TappingSpendsEnergyAndPlacesAnItemNearby) {
  Box("A1_01").CostEnergy = 3;
  Begin();
  Board::Cell& box = Put(3, 4, "A1_01");
  const TapResult result = TheBoard().Tap(box);
  ASSERT_EQ(result.what, What::Made);
  // A sum of 1 means one of the four cells that share a side with the box.
  EXPECT_EQ(std::abs(result.cell->x - 3) + std::abs(result.cell->y - 4), 1);
  EXPECT_EQ(result.cell->itemStatus, result.item);
  EXPECT_EQ(Energy(), 97);
  EXPECT_EQ(engine::ToJson(result.item->costEnergy), R"({"1010":3})");
}

TEST_F(BoxesTest, ARefusedTapCostsNothing) {
  // The player's 100 energy pays for one tap at 60, and the remaining 40 is too little for a
  // second.
  Box("A1_01").CostEnergy = 60;
  Begin();
  Board::Cell& box = Put(3, 4, "A1_01");
  for (Board::Cell& cell : TheBoard().Cells()) {
    if (&cell != &box) cell.itemStatus = New("A2_01");
  }
  EXPECT_EQ(TheBoard().Tap(box).what, What::NoCell);
  EXPECT_EQ(Energy(), 100);
  EXPECT_TRUE(box.itemStatus->createdItems.empty()) << "no ticket was drawn";
  // The only free cell is now in the corner, far from the box, so the item must land there.
  At(0, 0).Take();
  EXPECT_EQ(TheBoard().Tap(box).what, What::Made);
  // Clears the corner again, so that the next refusal can only be due to energy.
  At(0, 0).Take();
  EXPECT_EQ(TheBoard().Tap(box).what, What::NoEnergy);
  EXPECT_EQ(Energy(), 40);
  EXPECT_EQ(box.itemStatus->boxClickTimes, 1);
}

TEST_F(BoxesTest, EachRoundOfDrawsMatchesTheWeights) {
  Box("A1_02").CreatedItems = "A2_01,A3_01,A2_01";
  // A2_01 is listed twice, with weights 5 and 9. The later weight replaces the earlier, so a round
  // has 9 + 1 = 10 draws, not 15.
  Box("A1_02").CreatedItemsWeight = {5, 1, 9};
  Begin();
  for (const char* id : {"A1_01", "A1_02"}) {
    const ItemRecord box = New(id);
    // Each round of ten on the same record must match exactly, which independent draws would not
    // achieve.
    for (int bag = 0; bag < 5; ++bag) {
      EXPECT_EQ(Draw(*box, 10), (std::map<std::string, int>{{"A2_01", 9}, {"A3_01", 1}})) << id;
    }
  }
}

TEST_F(BoxesTest, TheFirstDrawsOfManyBoxesFollowTheWeights) {
  constexpr int kBoxes = 20'000;
  Box("A1_01").CreatedItems = "A2_01,A2_02,A2_03,A3_01";
  Box("A1_01").CreatedItemsWeight = {50, 30, 15, 5};
  Begin();
  std::map<std::string, int> given;
  // Takes one draw from each new box. Further draws from the same box would even out within the
  // round and hide a bias in the first.
  for (int i = 0; i < kBoxes; ++i) ++given[Draw(*New("A1_01"), 1).begin()->first];
  double chiSquare = 0;
  for (const auto& [id, percent] :
       std::map<std::string, int>{{"A2_01", 50}, {"A2_02", 30}, {"A2_03", 15}, {"A3_01", 5}}) {
    // For A2_01 this is 20,000 * 50 / 100 = 10,000; being 100 off would add 100² / 10,000 = 1 to
    // the sum.
    const double expected = kBoxes * percent / 100.0;
    chiSquare += std::pow(given[id] - expected, 2) / expected;
  }
  // Four possible items leave three degrees of freedom, for which 16.3 is the limit at one in a
  // thousand.
  EXPECT_LT(chiSquare, 16.3) << "only one fair source in a thousand is this far off, and the seed is fixed";
}

TEST_F(BoxesTest, GivesWithheldItemsOnceAnOrderAsksForThem) {
  Box("A1_01").OrderLimitedItems = "A3_01,A3_02";
  Begin();
  const ItemRecord box = New("A1_01");
  EXPECT_EQ(Draw(*box, 100), (std::map<std::string, int>{{"A2_01", 100}}));
  // Draws with withheld items leave no started round behind, so the next one begins complete.
  EXPECT_TRUE(box->createdItems.empty());
  // An order for A3_02 also releases A3_01, the lower level of the same chain.
  TheBoard().AddShownInOrders("A3_02");
  // A hundred draws are ten full rounds of nine and one.
  EXPECT_EQ(Draw(*box, 100), (std::map<std::string, int>{{"A2_01", 90}, {"A3_01", 10}}));
}

TEST_F(BoxesTest, HelpsAShownOrderUntilItsItemsSuffice) {
  DRMergeBox& row = Box("A1_01");
  row.ImproveOrderID = "7,8";
  row.ImproveCreatedItems = "A3_01";
  row.ImproveCreatedItemsWeight = {1};
  row.StopImproveItems = "A3_02";
  row.CreatedItems = "A2_01";
  Begin();
  const ItemRecord box = New("A1_01");
  EXPECT_EQ(Draw(*box, 1).begin()->first, "A2_01");
  // Order 8 is one of the two in ImproveOrderID; showing either should be enough.
  BoardHooks::Instance().ShownOrders = [] { return std::vector<int>{8}; };
  EXPECT_EQ(Draw(*box, 1).begin()->first, "A3_01");
  Put(0, 0, "A3_01");
  EXPECT_EQ(Draw(*box, 1).begin()->first, "A3_01");
  // Stored items count together with those on the board.
  Saved().Model().storedItems.push_back(New("A3_01"));
  EXPECT_EQ(Draw(*box, 1).begin()->first, "A2_01") << "two of level 1 are worth one of level 2";
}

TEST_F(BoxesTest, GivesBeginnersAFixedSequenceOfItems) {
  DRMergeBox& row = Box("A1_01");
  row.CreatedItemsBySequence = "A2_03,A3_02";
  // Equals the merge level that Begin sets, so the player still counts as a beginner.
  row.LimitedLevel = 6;
  // One more than the taps below, so the box doesn't burst during the test.
  row.Life = 4;
  Begin();
  Board::Cell& box = Put(0, 0, "A1_01");
  std::vector<std::string> given;
  for (int i = 0; i < 3; ++i) given.push_back(ItemConfig::GetMergeItemStringId(*Tap(box).item));
  // When the sequence has run out, its last item is repeated.
  EXPECT_THAT(given, ElementsAre("A2_03", "A3_02", "A3_02"));
}

TEST_F(BoxesTest, BurstsAfterItsLastItem) {
  Box("A1_01").Life = 3;
  Begin();
  Board::Cell& box = Put(0, 0, "A1_01");
  EXPECT_FALSE(Tap(box).bursts);
  EXPECT_FALSE(Tap(box).bursts);
  EXPECT_TRUE(Tap(box).bursts);
  EXPECT_TRUE(box.IsEmpty());
  // The burst box has left its cell, so this taps an empty one.
  EXPECT_EQ(Tap(box).what, What::Nothing);
}

TEST_F(BoxesTest, CreateGoldReplacesABoxWithOneOfItsItems) {
  Box("A1_01").CostEnergy = 3;
  Begin();
  Board::Cell& box = Put(3, 4, "A1_01");
  TheBoard().CreateGold(box);
  // An empty cell would give "" and fail here, so this also proves that something replaced the
  // box.
  EXPECT_EQ(IdAt(box).substr(0, 1), "A");
  EXPECT_NE(IdAt(box), "A1_01");
  EXPECT_EQ(Energy(), 100);
}

TEST_F(BoxesTest, CyclesThroughItsCooldownsAndSkipPrices) {
  DRMergeBox& row = Box("A1_01");
  row.ClickCD = 6;
  row.CDTime = {60, 120};
  row.SkipCDDiamond = {10, 15, 20};
  Begin();
  Board::Cell& box = Put(0, 0, "A1_01");
  struct Cooldown {
    int seconds, price;
  };
  // Two durations and three prices repeat independently: 60, 120, 60, 120 seconds against 10, 15,
  // 20, 10 gems.
  for (const Cooldown& cooldown : {Cooldown{60, 10}, Cooldown{120, 15}, Cooldown{60, 20}, Cooldown{120, 10}}) {
    SCOPED_TRACE(cooldown.price);
    for (int tap = 1; tap <= 6; ++tap) EXPECT_EQ(Tap(box).coolsDown, tap == 6);
    EXPECT_EQ(Cooldowns::GetCoolDownTime(*box.itemStatus), cooldown.seconds);
    EXPECT_EQ(Cooldowns::GetBoxCDSkipCost(*box.itemStatus), cooldown.price);
    // Stops one second short to test the boundary; the refused tap must not prolong the cooldown.
    PassSeconds(cooldown.seconds - 1);
    EXPECT_EQ(Tap(box).what, What::CoolingDown);
    PassSeconds(1);
  }
  EXPECT_EQ(Tap(box).what, What::Made);
}

TEST_F(BoxesTest, RestartsATapCycleAfterHalfAnHour) {
  Box("A1_01").ClickCD = 4;
  Begin();
  Board::Cell& box = Put(0, 0, "A1_01");
  // Five taps are one full cycle of four and one tap of the next.
  for (int i = 0; i < 5; ++i) Tap(box);
  PassSeconds(29 * 60);
  Tap(box);
  EXPECT_EQ(box.itemStatus->boxClickTimes, 6);
  PassSeconds(31 * 60);
  Tap(box);
  // The pause drops the two taps of the unfinished cycle, so the count goes from 6 back to 4, and
  // this tap makes it 5.
  EXPECT_EQ(box.itemStatus->boxClickTimes, 5);
}

TEST_F(BoxesTest, HasNoCooldownBelowLevelSix) {
  Box("A1_01").ClickCD = 1;
  Box("A1_01").CDTime = {60};
  Begin();
  // Has to follow Begin, which sets level 6.
  User().Model().MergeLevel = 5;
  EXPECT_FALSE(Tap(Put(0, 0, "A1_01")).coolsDown);
  User().Model().MergeLevel = 6;
  EXPECT_TRUE(Tap(Put(0, 0, "A1_01")).coolsDown);
}

TEST_F(BoxesTest, DoubleEnergyRaisesItemsByOneLevel) {
  // A2_06 is the top of its chain and can't be raised, while A2_01 can become A2_02.
  for (const auto& [id, gives] : {std::pair("A1_01", "A2_06"), std::pair("A1_02", "A2_01")}) {
    Box(id).CostEnergy = 2;
    Box(id).EnergyDouble = 1;
    Box(id).CreatedItems = gives;
    Box(id).CreatedItemsWeight = {1};
  }
  Begin();
  BoardHooks::Instance().EnergyMultiple = [] { return 2; };
  EXPECT_EQ(Tap(Put(0, 0, "A1_01")).item->itemLevel, 6);
  const TapResult raised = Tap(Put(0, 0, "A1_02"));
  EXPECT_EQ(raised.item->itemLevel, 2);
  EXPECT_EQ(raised.item->ShowLevel, 1) << "the item shows its original level until it lands";
  // Both taps cost 2 * 2 = 4, also the one whose item could not be raised.
  EXPECT_EQ(Energy(), 92);
  Power().AddInfinitePower(60);
  EXPECT_EQ(Tap(Put(0, 0, "A1_02")).item->itemLevel, 2);
  // Unlimited energy makes the tap free, but the item is still raised.
  EXPECT_EQ(Energy(), 92);
}

TEST_F(BoxesTest, AutomaticBoxesFillNeighbouringCells) {
  Box("A1_01").IsAuto = 1;
  Box("A1_01").CostEnergy = 50;
  Begin();
  Board::Cell& box = Put(0, 0, "A1_01");
  // The corner has three neighbours, counting the diagonal one, and they are filled in turn.
  EXPECT_EQ(TheBoard().Pull(box).cell, &At(1, 0));
  EXPECT_EQ(TheBoard().Pull(box).cell, &At(1, 1));
  EXPECT_EQ(TheBoard().Pull(box).what, What::NoEnergy);
  // Pays for two more pulls, so the last one fails for lack of room and not of energy.
  Power().AddPower(PowerSceneType::Other, 100, false);
  EXPECT_EQ(TheBoard().Pull(box).cell, &At(0, 1));
  EXPECT_EQ(TheBoard().Pull(box).what, What::Nothing) << "no free cell around it";
}

// ---- special boxes

class SpecialBoxesTest : public BoxesTest {
 protected:
  SpecialBoxesTest() {
    AddChain("M1", MergeItemType::MagicHat, 2, {});
    AddBox({.ConfigId = "M1_01", .CreatedItems = "A2_01", .Life = 3});
    AddChain("O1", MergeItemType::TreasureBox, 1, {});
    // "3_2" is a short form for level 2 of type 3, here A3_02. The guaranteed counts 1 and 5 are
    // positions in this list: A2_06 and A3_01.
    AddBox({.ConfigId = "O1_01",
            .CreatedItems = "A2_06,3_2,2_3,2_4,A3_01",
            .CreatedItemsWeight = {1, 1, 1, 1, 1},
            .GuaranteedCount = "1,5",
            .Life = 5,
            .CDTime = {300},
            .SkipCDDiamond = {3}});
  }
};

TEST_F(SpecialBoxesTest, AMagicHatCoolsDownThenGivesGreyItems) {
  Begin();
  Board::Cell& hat = Put(0, 0, "M1_01");
  Put(5, 5, "A1_01");
  EXPECT_EQ(Tap(hat).what, What::CooldownStarted);
  EXPECT_EQ(Tap(hat).what, What::Nothing) << "a tap during the cooldown does nothing";
  // The hat's row sets no CDTime, yet it waits half an hour.
  PassSeconds(1800);
  const TapResult result = Tap(hat);
  ASSERT_EQ(result.what, What::Made);
  // Both possible items are one level below the top of their chains, which have six and four
  // levels.
  EXPECT_THAT(ItemConfig::GetMergeItemStringId(*result.item), testing::AnyOf("A2_05", "A3_03"));
  EXPECT_FALSE(result.item->itemMoveable);
  EXPECT_TRUE(result.item->createdByMagicHat);
}

TEST_F(SpecialBoxesTest, ATreasureBoxAnswersInsideABubbleWhileItsTimeRuns) {
  Begin();
  // Only a treasure box for which no ad has been seen reports its cooldown; the other two bubbles
  // ignore the tap.
  for (const auto& [configId, adsSeen, answer] :
       {std::tuple("O1_01", 0, What::CoolingDown), {"O1_01", 1, What::Nothing}, {"M1_01", 0, What::Nothing}}) {
    const ItemRecord bubble = New(configId);
    bubble->itemBubble = true;
    bubble->BubbleData.ADWatchCount = adsSeen;
    Cooldowns::StartCD(*bubble, 60);
    EXPECT_EQ(Tap(Put(0, 0, bubble)).what, answer) << configId << ", ads seen: " << adsSeen;
  }
}

TEST_F(SpecialBoxesTest, JewelBoxesCoolDownFirstExceptInTheirGuide) {
  AddChain("B2", MergeItemType::Jewelry, 6, {.BigType = "2,1"});
  AddBox({.ConfigId = "B2_06", .CreatedItems = "A3_01", .Life = 2, .ClickCD = 1, .CDTime = {600}});
  Begin();
  Board::Cell& box = Put(0, 0, "B2_06");
  EXPECT_EQ(Tap(box).what, What::CooldownStarted);
  EXPECT_EQ(Tap(box).what, What::CoolingDown);
  PassSeconds(600);
  // ClickCD is 1, yet the first item doesn't start another cooldown.
  EXPECT_FALSE(Tap(box).coolsDown);
  EXPECT_TRUE(Tap(box).bursts);
  // While the guide is unfinished, a new box gives an item at the first tap.
  BoardHooks::Instance().SplitItemGuideDone = [] { return false; };
  EXPECT_EQ(Tap(Put(0, 0, "B2_06")).what, What::Made);
}

TEST_F(SpecialBoxesTest, TreasureBoxesEndWithTheirGuaranteedItems) {
  Begin();
  Put(5, 5, "A1_01");
  // Many boxes are opened, as a single one could have the right order by chance. Each bursts after
  // its fifth item and so frees the corner for the next.
  for (int i = 0; i < 200; ++i) {
    Board::Cell& box = *TheBoard().Place(New("O1_01"), &At(0, 0));
    EXPECT_THAT(box.itemStatus->treasureItems, ElementsAre("A2_06", "A3_02", "A2_03", "A2_04", "A3_01"));
    EXPECT_EQ(Tap(box).what, What::CooldownStarted);
    EXPECT_EQ(Tap(box).what, What::CoolingDown);
    PassSeconds(300);
    std::vector<std::string> given;
    while (!box.IsEmpty()) given.push_back(ItemConfig::GetMergeItemStringId(*Tap(box).item));
    // The first three items may come in any order, but the two guaranteed ones come last, in the
    // order of the list.
    ASSERT_THAT(given, ElementsAre(_, _, _, "A2_06", "A3_01")) << "in box " << i;
  }
}

TEST_F(SpecialBoxesTest, TheFirstTreasureIsAnItemAnOrderNeeds) {
  Begin();
  // Of these three, the board gets one A2_05 and one A2_04 below, so a second A2_04 is still
  // lacking.
  BoardHooks::Instance().NeededItems = [] { return std::vector<std::string>{"A2_05", "A2_04", "A2_04"}; };
  for (const char* isThere : {"A2_05", "A2_04"}) TheBoard().Place(New(isThere));
  Board::Cell& box = *TheBoard().Place(New("O1_01"), &At(0, 0));
  Tap(box);
  PassSeconds(300);
  for (Board::Cell& cell : TheBoard().Cells()) cell.blocked = &cell != &box;
  // A tap refused for lack of room must not use up the special first treasure, which is still due
  // below.
  EXPECT_EQ(Tap(box).what, What::NoCell);
  for (Board::Cell& cell : TheBoard().Cells()) cell.blocked = false;
  EXPECT_EQ(ItemConfig::GetMergeItemStringId(*Tap(box).item), "A2_04");
  EXPECT_EQ(engine::Settings::Instance().GetInt("FirstUseTreasureBox"), 1);
}

}  // namespace
}  // namespace game
