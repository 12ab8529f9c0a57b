#include <cmath>
#include <set>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "forms/FormsTest.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/PassRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using testing::Each;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// A new player's shop with the game's own tables.
using RealShopTest = FormsTest;

TEST_F(RealShopTest, AllProductRowsAreReadableAndUnique) {
  complaints_.clear();
  std::set<std::string> keys, storeIds;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) {
    EXPECT_TRUE(keys.insert(row->ProductKey).second) << row->ProductKey;
    if (row->PriceType == DRMergePurchaseItem::Money) {
      EXPECT_NE(row->ProductIdAndroid, "") << row->ProductKey;
      EXPECT_TRUE(storeIds.insert(row->ProductIdAndroid).second) << row->ProductIdAndroid;
    }
    for (const std::string& price : engine::Split(row->Price, ',')) {
      EXPECT_TRUE(engine::TryParse<float>(price)) << row->ProductKey << ": " << price;
    }
    PackTimes{*row};
    PackSales::CheckConditionTypeInExcel(*row);
  }
  EXPECT_THAT(complaints_, Each(Not(HasSubstr("PackOngoingType"))));
  EXPECT_THAT(complaints_, Each(Not(HasSubstr("condition"))));
}

// Otherwise the game wouldn't know that the player has paid.
TEST_F(RealShopTest, PassAndGiftPricesMatchTheShop) {
  std::vector<std::pair<std::string, float>> sold;
  for (const auto* pack : All<DRLevelPassPayPackConfig>())
    sold.emplace_back(pack->ProductIdAndroid, pack->PayPackPrcie);
  for (const auto* gift : All<DREndlessGift>()) {
    if (!gift->ProductIdAndroid.empty()) {
      sold.emplace_back(gift->ProductIdAndroid, engine::Parse<float>(gift->Price));
    }
  }
  for (const auto& [id, price] : sold) {
    const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(id);
    ASSERT_TRUE(row) << id;
    EXPECT_FLOAT_EQ(engine::Parse<float>(row->Price), price) << id;
  }
}

// The small portion is available at the same price all day.
TEST_F(RealShopTest, BulkEnergyNeverCostsMorePerUnit) {
  const DRMergePurchaseItem &much = *DataTableUtils::GetPurchaseItem("Energy100"),
                            &some = *DataTableUtils::GetPurchaseItem("Energy25");
  const float portions = static_cast<float>(much.Energy) / static_cast<float>(some.Energy);
  for (const std::string& price : engine::Split(much.Price, ',')) {
    EXPECT_LE(engine::Parse<float>(price), portions * engine::Parse<float>(some.Price));
  }
}

float Price(const DRMergePurchaseItem& row) {
  return engine::Parse<float>(row.Price);
}

// Returns the price in gems of all energy and gems in a product.
float Gems(const DRMergePurchaseItem& row) {
  constexpr float kGemsForEnergy = 0.1f;
  return static_cast<float>(row.Diamond) + kGemsForEnergy * static_cast<float>(row.Energy);
}

TEST_F(RealShopTest, PacksNeverOfferLessValueThanGems) {
  constexpr int kPacks = 1, kShelf = 3;
  const auto shelf = All<DRMergePurchaseItem>([](const auto& row) { return row.Module == kShelf; });
  ASSERT_FALSE(shelf.empty());
  for (const auto* pack : All<DRMergePurchaseItem>()) {
    if (pack->Module != kPacks || pack->PriceType != DRMergePurchaseItem::Money) continue;
    for (const auto* gems : shelf) {
      if (Price(*gems) > Price(*pack)) continue;
      EXPECT_GE(Gems(*pack) / Price(*pack), Gems(*gems) / Price(*gems)) << pack->ProductKey << ", " << gems->ProductKey;
    }
  }
}

// Compares the pig with the same number of gems bought by the hundred.
TEST_F(RealShopTest, PiggyBankShowsItsTrueDiscount) {
  const DRMergePurchaseItem& handful = *DataTableUtils::GetPurchaseItem("Gem100");
  const float each = Price(handful) / Gems(handful), price = Price(*DataTableUtils::GetPurchaseItem("PiggyBank"));
  for (const int gems : {PiggyBankProxy::kHalf, PiggyBankProxy::FULL_DIAMOND}) {
    PiggyBank().Model() = {.startTime = TimeUtils::NowTimeStamp(), .diamondCount = gems};
    UIExtension::OpenUIForm(UIFormType::PiggyBankDialog);
    hands_.Wait(1);
    const int saved = static_cast<int>(std::lround(100 * (1 - price / (each * static_cast<float>(gems)))));
    const auto* badge = engine::World::Instance().FindByName("discountText")->Get<engine::Label>();
    EXPECT_THAT(badge->Text(), StartsWith(engine::ToText(saved) + "%"));
    UIExtension::CloseUIForm(UIFormType::PiggyBankDialog);
    hands_.Wait(0.5);
  }
}

// All of these tools are useful on the board.
TEST_F(RealShopTest, ToolsAreOnSale) {
  User().Model().MergeLevel = 30;
  std::string sold;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) {
    PackSales::CheckIfFirstOpen(*row);
    if (PackSales::PackerShow(row->ProductKey)) sold += row->MergeItems + ",";
  }
  EXPECT_THAT(sold, HasSubstr("P1_01"));
  EXPECT_THAT(sold, HasSubstr("R1_02"));
}

TEST_F(RealShopTest, NewPlayersGetNineDailyOffers) {
  for (int i = 0; i < 10; ++i) EXPECT_TRUE(DailyOffers::ResetDailyOffers(true));
  EXPECT_EQ(Shop().Model().DailyOffers.size(), 9);
}

}  // namespace
}  // namespace game
