#include <set>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "forms/FormsTest.h"
#include "game/data/FindRow.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/PurchaseProxy.h"

namespace game {
namespace {

using testing::Each;
using testing::HasSubstr;
using testing::Not;

/// The shop of a new player, with the game's own tables.
using RealShopTest = FormsTest;

TEST_F(RealShopTest, EveryProductHasAPriceATimeAndAConditionThatCanBeRead) {
  complaints_.clear();
  std::set<std::string> keys, storeIds;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) {
    constexpr int kRealMoney = 1;
    EXPECT_TRUE(keys.insert(row->ProductKey).second) << row->ProductKey;
    if (row->PriceType == kRealMoney) {
      EXPECT_NE(row->ProductIdAndroid, "") << row->ProductKey;
      EXPECT_TRUE(storeIds.insert(row->ProductIdAndroid).second) << row->ProductIdAndroid;
    }
    for (const std::string& price : engine::Split(row->Price, ',')) {
      EXPECT_TRUE(engine::TryParse<float>(price)) << row->ProductKey << ": " << price;
    }
    PackTimes{*row};
    PurchaseProxy::CheckConditionTypeInExcel(*row);
  }
  EXPECT_THAT(complaints_, Each(Not(HasSubstr("PackOngoingType"))));
  EXPECT_THAT(complaints_, Each(Not(HasSubstr("condition"))));
}

TEST_F(RealShopTest, ANewBoardIsEnoughForNineOffers) {
  for (int i = 0; i < 10; ++i) EXPECT_TRUE(Shop().ResetDailyOffers(true));
  EXPECT_EQ(Shop().Model().DailyOffers.size(), 9);
}

}  // namespace
}  // namespace game
