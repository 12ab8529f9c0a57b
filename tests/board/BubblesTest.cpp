/*
 * Tests the life of bubbles on the board: when they are unlocked, how likely a merge makes one,
 * which items they hold, and how they open or burst. Most tests call Open, which starts the board
 * with bubbles unlocked and lets the test say what orders need. The guests' wishes reach the rules
 * through replaceable hooks, so a test can change them between two calls.
 */
#include "board/BoardTest.h"
#include "game/merge/board/bar/SpeedUp.h"
#include "game/merge/board/rules/bubbles/BubbleChance.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"
#include "game/merge/board/rules/bubbles/LuckyBubble.h"
#include "game/merge/board/rules/bubbles/SkyBubble.h"
#include "game/player/profile/StatusProxy.h"

namespace game {
namespace {

using namespace Bubbles;
using ConfigIds = std::vector<std::string>;
using Type = MergeBubbleConfig::BubbleType;

// Items of chain B cost 10 gems, those of C cost 2. The test decides what guests ask for. Bubbles are unlocked.
class BubblesTest : public BoardTest {
 protected:
  static constexpr int kDear = 150, kCheap = 151;

  BubblesTest() {
    // Both chains share all rates and differ only in price, so different outcomes for B and C come
    // from the price alone.
    const auto chain = [](int price) {
      return DRMergeItem{.DiamondPrice = price,
                         .BubbleRateP1 = 0.1f,
                         .BubbleRateP2 = 0.2f,
                         .BubbleRateP3 = 0.3f,
                         .BubbleRateP4 = 0.4f,
                         .BubbleCD = 60,
                         .BubbleReward = R"([{"id":"A2_02","rate":1}])"};
    };
    AddChain("B", kDear, 5, chain(10));
    AddChain("C", kCheap, 5, chain(2));
    for (const auto& [id, text] : std::map<int, const char*>{{62, "6"},
                                                             {63, "3"},
                                                             {64, "1"},
                                                             {65, "1-0-4"},
                                                             {66, "0.8"},
                                                             {67, "6"},
                                                             {68, "3"},
                                                             {69, "1"},
                                                             {70, "0-4"},
                                                             {71, "0.8"},
                                                             {83, "7"},
                                                             {85, "7"}}) {
      // These rows must be added before Begin loads the configuration, which Open does.
      config_.push_back({.Id = id, .Data = text});
    }
  }

  void Open(ConfigIds needed) {
    Begin();
    engine::Settings::Instance().SetInt("IsOpenBubbleFunction", 1);
    ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase("7");
    // The hooks are called after Open has returned, so they keep their own copies of the list.
    BoardHooks::Instance().NeededItems = [needed] { return needed; };
    BoardHooks::Instance().NeededByMainOrders = [needed] { return needed; };
  }
  static Board::Cell& PutBubble(int x, int y, const std::string& configId, int group = 0) {
    MergeBubbleConfig bubble;
    bubble.id = configId;
    bubble.cd = 60;
    bubble.IPUExpGroup = group;
    return Put(x, y, MakeBubble(bubble, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial));
  }
};

TEST_F(BubblesTest, AnOrderUnlocksBubblesWithAGuaranteedOne) {
  // Calls Begin and not Open, which would already unlock bubbles.
  Begin();
  int served = 0;
  std::vector<int> shown;
  BoardHooks& neighbours = BoardHooks::Instance();
  // The hooks refer to the local variables, so assigning to those below changes what the rules
  // see.
  neighbours.MaxFinishOrderId = [&] { return served; };
  neighbours.ShownOrders = [&] { return shown; };
  EXPECT_FALSE(IsOpenBubbleFun("A2_07").open);
  // This order and A2_07 are the pair in the configuration row that BoardTest sets up. Merging
  // another item while the order is shown unlocks nothing.
  shown = {100045};
  EXPECT_FALSE(IsOpenBubbleFun("A2_06").open);
  EXPECT_TRUE(IsOpenBubbleFun("A2_07").isGuideBubble);
  shown.clear();
  EXPECT_TRUE(IsOpenBubbleFun("A2_01").open) << "once unlocked, bubbles stay unlocked";
  // The guaranteed bubble comes once, at the merge that unlocks the function.
  EXPECT_FALSE(IsOpenBubbleFun("A2_07").isGuideBubble);

  // Locks bubbles again to try the other way in, through the number of the last served order.
  engine::Settings::Instance().SetInt("IsOpenBubbleFunction", 0);
  served = 100045;
  EXPECT_TRUE(IsOpenBubbleFun("A2_01").open) << "also open if the order was served without such a merge";
  EXPECT_FALSE(IsOpenBubbleFun("A2_07").isGuideBubble);
}

TEST_F(BubblesTest, ChancesDependOnWhatOrdersNeed) {
  Open({});
  const struct {
    const char* why;
    ConfigIds onBoard;  // the merged item comes first
    ConfigIds needed;
    const char* rate;
    float chance;
  } kCases[] = {
      {"nobody asks, and it is dear", {"B_02"}, {}, "", 0.1f},
      {"nobody asks, and it is cheap", {"C_02"}, {}, "", 0},
      {"two of them make it already", {"B_02", "B_02"}, {"B_03"}, "P0", 0},
      {"one more makes it", {"B_02"}, {"B_03"}, "P3", 0.3f},
      {"the same for a cheap one", {"C_02"}, {"C_03"}, "P4", 0.4f},
      {"one more is not enough", {"B_02"}, {"B_05"}, "P2", 0.2f},
      {"it is higher than what is asked for", {"B_03"}, {"B_02"}, "P1", 0.1f},
      {"the same for a cheap one", {"C_03"}, {"C_02"}, "P0", 0},
      {"some order is helped", {"B_02"}, {"B_05", "B_02", "B_03"}, "P3", 0.3f},
      {"two are asked for", {"B_03", "B_02"}, {"B_03", "B_03"}, "P3", 0.3f},
  };
  // Two items make one of the next level. With one B_02 there, one more makes B_03, but B_05 would
  // take 2 * 2 * 2 = 8 of them. If several orders ask, the one that needs a single item more
  // decides.
  for (const auto& [why, onBoard, needed, rate, chance] : kCases) {
    // Rewrites all three cells, so nothing is left over from the case before.
    for (size_t x = 0; x < 3; ++x) Put(static_cast<int>(x), 0, x < onBoard.size() ? New(onBoard[x]) : NoItem());
    BoardHooks::Instance().NeededItems = [&needed = needed] { return needed; };
    const BubbleChance found = GetBubbleRatio(*At(0, 0).itemStatus, TheBoard().Cells());
    EXPECT_EQ(found.rate, rate) << why;
    EXPECT_FLOAT_EQ(found.chance, chance) << why;
    EXPECT_EQ(found.isMustBubble, found.rate == "P3") << why;
  }
}

TEST_F(BubblesTest, LuckyBubblesHoldItemsThatOrdersLack) {
  Open({"B_03", "C_04", "B_04"});
  const auto idOf = [](const std::optional<MergeBubbleConfig>& bubble) { return bubble ? bubble->id : "none"; };
  const DRMergeItem& merged = *ItemConfig::GetMergeItem("B_02");
  // Meets the order for B_03, so that of chain B only B_04 is lacking.
  Put(0, 0, "B_03");
  EXPECT_EQ(idOf(LuckyBubble::TryCreateBubble(merged)), "B_04") << "the first try is certain";
  EXPECT_EQ(idOf(LuckyBubble::TryCreateBubble(merged)), "none") << "this item has already had its lucky bubble";
  // Orders lack B_03 again, which gives the next lucky bubble an item that has not been used yet.
  TheBoard().Remove(At(0, 0));
  // Together with the "none" above, these make the four misses after which a bubble is certain.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(idOf(LuckyBubble::TryCreateBubble(merged)), "none") << "not drawn";
  EXPECT_EQ(idOf(LuckyBubble::TryCreateBubble(merged)), "B_03") << "certain after four misses";
  EXPECT_EQ(idOf(LuckyBubble::TryCreateBubble(*ItemConfig::GetMergeItem("C_02"))), "none") << "too cheap";
}

TEST_F(BubblesTest, SkyBubblesHoldLowerItemsOfTheSameType) {
  Open({});
  const auto drop = [](const ConfigIds& given, const ConfigIds& others, int room) {
    ConfigIds ids;
    for (const auto& bubble : SkyBubble::TryCreateBubble(7, given, others, room)) ids.push_back(bubble.id);
    return ids;
  };
  EXPECT_EQ(drop({"B_04"}, {"B_04", "B_05", "C_02"}, 9), ConfigIds()) << "orders lack no item of a lower level";
  // Without room nothing appears, and the certain first bubble is kept for the next call.
  EXPECT_EQ(drop({"B_04"}, {"B_03"}, 0), ConfigIds());
  EXPECT_EQ(drop({"B_04"}, {"B_03"}, 9), ConfigIds{"B_03"}) << "the first one is certain";
  // Each of the three items is a try of its own, so this one call collects all three misses.
  EXPECT_EQ(drop({"B_04"}, {"B_03", "B_03", "B_03"}, 9), ConfigIds()) << "not drawn";
  EXPECT_EQ(drop({"B_04"}, {"B_03", "B_03", "B_03"}, 9), ConfigIds{"B_03"}) << "certain after three misses";
}

TEST_F(BubblesTest, PayingFreesTheItemWithItsEnergyCost) {
  Open({});
  const ItemRecord bubble = PutBubble(0, 0, "B_04").itemStatus;
  // The item costs 10 gems, which leaves 2.
  User().Model().DiamondCount = 12;
  const int energy = Energy();
  EXPECT_FALSE(TheBoard().Drop(At(0, 0), Put(1, 0, "B_04")).merged) << "items in bubbles don't merge";
  EXPECT_TRUE(SpeedUpForDiamonds(TheBoard(), bubble));
  EXPECT_FALSE(bubble->itemBubble);
  EXPECT_EQ(Gems(), 2);
  EXPECT_EQ(Energy(), energy);
  // The item is credited with 8 energy, though none was spent: level 4 stands for 2 * 2 * 2 = 8
  // items of level 1.
  EXPECT_EQ(engine::ToJson(bubble->costEnergy), R"({"2007":8})");
  // The same two items that refused to merge before now do.
  EXPECT_TRUE(TheBoard().Drop(At(0, 0), At(1, 0)).merged);
}

TEST_F(BubblesTest, TwoAdBubblesWaitForTheSecondAd) {
  AddChain("D", kDear + 10, 1, {.DiamondPrice = 15, .BubbleCD = 60});
  Open({});
  // The last argument puts the bubble into group 2, where a single ad doesn't open it.
  const ItemRecord bubble = PutBubble(0, 0, "D_01", 2).itemStatus;
  SpeedUpForAd(TheBoard(), bubble);
  EXPECT_TRUE(bubble->itemBubble);
  // Far beyond the bubble's 60 seconds, to show that it no longer runs out after the first ad.
  PassSeconds(1000);
  EXPECT_FALSE(IsBubbleOver(*bubble));
  SpeedUpForAd(TheBoard(), bubble);
  EXPECT_FALSE(bubble->itemBubble);
}

TEST_F(BubblesTest, BurstBubblesLeaveASmallItemOrNothing) {
  AddChain("D", kDear + 10, 1, {.DiamondPrice = 15, .BubbleCD = 60});
  Open({});
  // The row of B_04 has a certain reward, A2_02, while that of D_01 has none and leaves the cell
  // empty.
  for (const auto& [id, left] : {std::pair{"B_04", "A2_02"}, {"D_01", ""}}) {
    Board::Cell& cell = PutBubble(0, 0, id);
    // Checks both sides of the limit: 59 seconds are too few, 60 are enough.
    PassSeconds(59);
    EXPECT_FALSE(IsBubbleOver(*cell.itemStatus));
    PassSeconds(1);
    EXPECT_TRUE(IsBubbleOver(*cell.itemStatus));
    CreateEnergyOrCoinAfterBubbleCD(TheBoard(), cell, Cooldowns::CDEnd::TimeOver);
    EXPECT_EQ(IdAt(cell), left);
    EXPECT_FALSE(cell.itemStatus->itemBubble);
  }
}

TEST_F(BubblesTest, AMergePutsItsBubbleInANeighbouringCell) {
  Open({"B_03"});
  // Changes the loaded row, so it has to follow Open. The merge makes one B_02, and one more would
  // make the needed B_03, so rate P3 applies; at 1 the bubble is certain.
  const_cast<DRMergeItem&>(*ItemConfig::GetMergeItem("B_02")).BubbleRateP3 = 1;
  Put(3, 3, "B_01");
  const DropResult result = TheBoard().Drop(Put(6, 6, "B_01"), At(3, 3));
  ASSERT_TRUE(result.extra);
  EXPECT_EQ(IdAt(*result.extra), "B_02");
  // The bubble appears beside the target of the drop, not beside the cell that the item came from.
  EXPECT_EQ(std::abs(result.extra->x - 3) + std::abs(result.extra->y - 3), 1);
  EXPECT_EQ(result.extra->itemStatus->BubbleData.type, Type::Must);
  EXPECT_EQ(result.extra->itemStatus->bubble_rate_type, "P3");
}

}  // namespace
}  // namespace game
