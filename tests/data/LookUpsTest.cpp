#include "core/GameTest.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Bitmap.h"
#include "game/data/DRExcelExtend.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/merge/board/rows/GameConfig.h"
#include "support/Allocations.h"

namespace game {
namespace {

using testing::ElementsAre;

class LookUpsTest : public GameTest {};

TEST_F(LookUpsTest, RowsComeInTheOrderOfTheFile) {
  LoadTable<DRMergeItem>({{.Id = 9, .Level = 1}, {.Id = 4, .Level = 2}, {.Id = 7, .Level = 1}});
  Step();
  const auto ids = [](const std::vector<const DRMergeItem*>& rows) {
    std::vector<int> all;
    for (const DRMergeItem* row : rows) all.push_back(row->Id);
    return all;
  };
  const auto first = [](const DRMergeItem& row) { return row.Level == 1; };
  EXPECT_THAT(ids(All<DRMergeItem>()), ElementsAre(9, 4, 7));
  EXPECT_THAT(ids(All<DRMergeItem>(first)), ElementsAre(9, 7));
  EXPECT_EQ(FindRow<DRMergeItem>(first)->Id, 9);
  EXPECT_EQ(FindRow<DRMergeItem>(5), nullptr);
}

TEST_F(LookUpsTest, ASearchAllocatesNothing) {
  LoadTable<DRMergeItem>({{.Id = 9, .ConfigId = "a thing with a long name"}, {.Id = 4, .ConfigId = "A2_05"}});
  Step();
  const std::string id = "A2_05", other = "A2_06", third = "A2_07";
  const int before = Allocations();
  const auto* found = FindRow<DRMergeItem>([=, &id, &other, &third](const DRMergeItem& row) {
    return row.ConfigId == id || row.ConfigId == other || row.ConfigId == third;
  });
  EXPECT_EQ(FindRow<DRMergeItem>(4), found);
  EXPECT_EQ(Allocations(), before);
}

TEST_F(LookUpsTest, MalformedCellsGetDefaults) {
  using namespace DataTableUtils;
  EXPECT_EQ(ParseVector2Int("5", ','), (Vector2Int{5, 0}));
  EXPECT_EQ(ParseVector2Int("word,7", ','), (Vector2Int{0, 7}));
  EXPECT_THAT(ParseVector2IntArray("1,2;3", ';', ','), ElementsAre(Vector2Int{1, 2}, Vector2Int{3, 0}));
  EXPECT_THAT(ParseVector3Array("0,1.5,x", ';', ','), ElementsAre(engine::Vec3{0, 1.5f, 0}));
  EXPECT_THAT(ParseStringIntArray("A2_03,2;B1_01", ';', ','), ElementsAre(StringInt{"A2_03", 2}, StringInt{"B1_01"}));
  const local_seconds begin = TimeUtils::GetTimestamp("1970/1/2");
  EXPECT_EQ(ParseDateTimeRange("1970/1/2-1970/1/4"), (DateRange{begin, begin + std::chrono::days(2)}));
  EXPECT_THAT(complaints_, testing::IsEmpty());
  EXPECT_EQ(ParseDateTimeRange("1970/1/2-some/other/day"), (DateRange{begin, kLatestDay}));
  for (const char* wrong : {"1970/1/2", "1970/1/2-1970/13/4"}) EXPECT_FALSE(ParseDateTimeRange(wrong)) << wrong;
  EXPECT_THAT(complaints_, testing::Each(testing::StartsWith("Invalid Datetime Range ")));
  complaints_.clear();
  EXPECT_EQ(ParseDateTimeRange("today-1970/1/2"), (DateRange{kLatestDay, begin}));
  EXPECT_THAT(complaints_, ElementsAre("Invalid DateTime Config: today"));
}

TEST_F(LookUpsTest, ItemsLookDifferentOnTheBoardAndInDialogs) {
  LoadTable<DRMergeItem>(
      {{.Id = 1, .ConfigId = "A1_01", .UIIconId = "flat", .IconId = "deep", .ItemType = 7, .Level = 1},
       {.Id = 2, .ConfigId = "A1_02", .ItemType = 7, .Level = 2}});
  Step();
  for (const char* name : {"item/flat", "item/deep"}) {
    engine::Pictures::Instance().Put(name, engine::Bitmap(1, 1), {1, 1});
  }
  EXPECT_EQ(GetItemBoardSprite(7, 1)->Name(), "item/deep");
  EXPECT_EQ(GetItemUISprite(7, 1)->Name(), "item/flat");
  EXPECT_EQ(GetItemUISprite("A1_01")->Name(), "item/flat");
  EXPECT_EQ(GetItemUISprite("A1_02"), nullptr);
  EXPECT_THAT(complaints_, testing::IsEmpty());
  EXPECT_EQ(GetItemUISprite("A1_03"), nullptr);
  EXPECT_THAT(complaints_, ElementsAre(testing::HasSubstr("DRMergeItem, key: A1_03")));
}

TEST_F(LookUpsTest, LargerAmountsHaveTheirOwnIcon) {
  LoadTable<DRMergeResource>({{.Id = 1, .Type = 2, .Num = "1;10", .Icon = "coin"},
                              {.Id = 2, .Type = 3, .Num = "1;5", .Icon = "gem"},
                              {.Id = 3, .Type = 3, .Num = "6;50", .Icon = "gems"}});
  Step();
  EXPECT_EQ(DataTableUtils::GetIcon(3, 6), "gems");
  EXPECT_EQ(DataTableUtils::GetIcon(3, 51), "gem") << "outside all ranges, the first picture is used";
  EXPECT_EQ(DataTableUtils::GetIcon(4, 1), "");
}

TEST_F(LookUpsTest, TheTableSaysHowAmountsOfAnItemAreWritten) {
  using namespace DRExcelExtend;
  const DRItem boosters{.Id = 5, .Group = 1, .Style = 1}, life{.Id = 102, .Type = 2, .Priority = 3, .Style = 2};
  EXPECT_EQ(AmountText(boosters, 5), "+5");
  EXPECT_EQ(AmountText(boosters, 5, true), "5");
  EXPECT_EQ(AmountText(life, 5), "x5");
  for (const auto& [id, text] : {std::pair(13, "3 moves"), {14, "5 moves"}, {15, ""}}) {
    EXPECT_EQ(AmountText({.Id = id, .Style = 3}, 5), text);
  }
  EXPECT_EQ(AmountText({.Style = 5}, 5), "5");
  EXPECT_EQ(AmountText({.Style = 6}, 5), "");

  EXPECT_TRUE(HasInfiniteTag(life));
  EXPECT_FALSE(HasInfiniteTag({.Id = 101, .Type = 2}));
  EXPECT_FALSE(HasInfiniteTag(boosters));
  EXPECT_TRUE(SortServerItemData(life, boosters)) << "groups come before priorities";
  EXPECT_TRUE(SortServerItemData({.Priority = 2}, life));
}

TEST_F(LookUpsTest, FindsProductsByKeyNameAndStoreId) {
  LoadTable<DRMergePurchaseItem>(
      {{.Id = 1,
        .ProductName = "Gems",
        .ProductKey = "Gem100",
        .PurchaseTimes = -1,
        .ProductIdAndroid = "a.gem100",
        .ProductIdIOS = "i.gem100",
        .Price = "0.99"},
       {.Id = 2, .ProductName = "Gems", .ProductKey = "Gem500", .PurchaseTimes = 3, .ProductIdAndroid = "a.gem500"}});
  Step();
  EXPECT_EQ(DataTableUtils::GetPurchaseItem("Gem500")->Id, 2);
  EXPECT_EQ(DataTableUtils::GetPurchaseItem("Gem"), nullptr);
  EXPECT_EQ(DataTableUtils::GetPurchaseItemBaseById("a.gem500")->Id, 2);
  EXPECT_EQ(DataTableUtils::GetPurchaseItems("Gems").size(), 2u);
  EXPECT_EQ(DRMergePurchaseItemHelper::GetPrice("i.gem100"), "0.99");
  EXPECT_EQ(DRMergePurchaseItemHelper::GetBuyLimitCountInOneTime("Gem100"), std::numeric_limits<int>::max());
  EXPECT_EQ(DRMergePurchaseItemHelper::GetBuyLimitCountInOneTime("Gem500"), 3);
  EXPECT_EQ(DRMergePurchaseItemHelper::GetBuyLimitCountInOneTime("Gem"), 0);
}

}  // namespace
}  // namespace game
