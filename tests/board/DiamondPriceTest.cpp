/*
 * Checks what it costs in gems to end a cooldown, open a bubble or free a grey item, and when an
 * advertisement is offered. The fixture sets box and chain data in its constructor, before Begin,
 * and TiredBox supplies a box whose cooldown starts at the current moment. Tests then move time on
 * by PassSeconds and compare prices and gems.
 */
#include "board/BoardTest.h"
#include "game/merge/board/bar/SpeedUp.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"

namespace game {
namespace {

using namespace Prices;
using namespace Cooldowns;

class DiamondPriceTest : public BoardTest {
 protected:
  static constexpr int kCooldown = 600, kFullPrice = 10, kPrecious = 15;

  DiamondPriceTest() {
    AddChain("B2", kRare + 1, 1, {.DiamondPrice = kPrecious});
    DRMergeBox& box = Box("A1_01");
    box.ClickCD = 6;
    box.CDTime = {kCooldown};
    box.SkipCDDiamond = {kFullPrice};
  }

  // Returns a box that has just begun to cool down.
  static ItemRecord TiredBox() {
    const ItemRecord box = Put(0, 0, "A1_01").itemStatus;
    // Six clicks use up the ClickCD of 6 set above, as if the player had tapped the box empty.
    box->boxClickTimes = 6;
    StartCD(*box, kCooldown);
    return box;
  }
};

TEST_F(DiamondPriceTest, CooldownPriceFallsUntilAnAdIsOffered) {
  Begin();
  const ItemRecord box = TiredBox();
  const struct {
    int seconds, price;
    bool byAd;
  } kCases[] = {{0, 10, false}, {299, 6, false}, {2, 5, true}, {298, 1, true}};
  // The seconds add up over the rows, leaving 600, 301, 299 and 1 of the cooldown. The price is
  // the remaining share of 10, rounded up: 301 / 600 gives 5.02 and so 6, while 299 / 600 gives
  // 4.98 and so 5.
  for (const auto& [seconds, price, byAd] : kCases) {
    PassSeconds(seconds);
    EXPECT_EQ(GetRealDiamondPrice(*box), price);
    EXPECT_EQ(NeedShowAdBtn(*box), byAd) << price;
  }
}

TEST_F(DiamondPriceTest, BubblesHaveTheirOwnPrices) {
  Begin();
  const struct {
    const char* id;
    int group, ads;
    float discount;
    int price;
    bool byAd;
  } kCases[] = {
      {"A2_01", 0, 0, 1, 1, true},     // worth nothing, but not free either
      {"B2_01", 0, 0, 1, 15, false},   //
      {"B2_01", 0, 0, 0.3f, 4, true},  //
      {"B2_01", 2, 0, 1, 15, true},    // two ads open it
      {"B2_01", 2, 1, 1, 7, true},     //
      {"B2_01", 2, 2, 1, 7, true},     // never less than the share of one ad
  };
  // Bubble prices are rounded down: 15 * 0.3 is 4.5 and becomes 4, and one of two ads watched
  // halves 15 to 7.
  for (const auto& [id, group, ads, discount, price, byAd] : kCases) {
    const ItemRecord bubble = New(id);
    bubble->itemBubble = true;
    bubble->BubbleData.IPUExpGroup = group;
    bubble->BubbleData.ADWatchCount = ads;
    bubble->BubbleData.DiamondPriceDiscountByType = discount;
    EXPECT_EQ(GetRealDiamondPrice(*bubble), price) << id << " " << ads;
    EXPECT_EQ(NeedShowAdBtn(*bubble), byAd) << id << " " << ads;
  }
}

TEST_F(DiamondPriceTest, GemsEndACooldownOnlyIfTheySuffice) {
  Begin();
  const ItemRecord box = TiredBox();
  User().Model().DiamondCount = kFullPrice - 1;
  EXPECT_FALSE(SpeedUpForDiamonds(TheBoard(), box));
  EXPECT_TRUE(IsItemCoolingDownRuntime(*box));
  EXPECT_EQ(Gems(), kFullPrice - 1);

  // With 300 of 600 seconds left the price is 5, which 9 gems cover, and 4 remain.
  PassSeconds(kCooldown / 2);
  EXPECT_TRUE(SpeedUpForDiamonds(TheBoard(), box));
  EXPECT_FALSE(IsItemCoolingDown(*box));
  EXPECT_EQ(Gems(), kFullPrice - 1 - kFullPrice / 2);
  EXPECT_FALSE(SpeedUpForDiamonds(TheBoard(), box)) << "the box is not cooling down";

  StartCD(*box, kCooldown);
  SpeedUpForAd(TheBoard(), box);
  EXPECT_FALSE(IsItemCoolingDown(*box));
}

TEST_F(DiamondPriceTest, FreeingAGreyItemOpensItsNeighbours) {
  Begin();
  // The gems pay for one item only, so the second pass, by ad, has to work with none left.
  User().Model().DiamondCount = kPrecious;
  for (const bool byAd : {false, true}) {
    const ItemRecord grey = Put(3, 3, NewGrey("B2_01")).itemStatus;
    At(3, 4).blocked = true;
    if (byAd) {
      SpeedUpForAd(TheBoard(), grey);
    } else {
      EXPECT_TRUE(SpeedUpForDiamonds(TheBoard(), grey));
    }
    EXPECT_TRUE(grey->itemMoveable);
    EXPECT_FALSE(At(3, 4).blocked);
    EXPECT_EQ(Gems(), 0);
  }
}

}  // namespace
}  // namespace game
