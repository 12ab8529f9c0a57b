#include "game/analytics/install/CampaignHelper.h"
#include "game/player/profile/RFMHelper.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"
#include "shop/ShopTest.h"
#include "support/TimeZone.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;

constexpr const char* kAlways = "3,2020/1/1,36500,7";

DRMergePurchaseItem Pack(const char* name, const char* key, const char* times, const char* price = "1",
                         std::vector<int> groups = {}) {
  return {.ProductName = name,
          .ProductKey = key,
          .PriceChangeTiming = 2,
          .RFM_id = std::move(groups),
          .PackOngoingType = times,
          .PurchaseTimes = 1,
          .Module = 1,
          .PriceType = 1,
          .Price = price};
}

class PacksTest : public ShopTest {
 protected:
  PacksTest()
      : ShopTest({Pack("", "Half hour", "2,30,0"), Pack("", "Hourly", "2,60,-1"), Pack("", "For good", "0"),
                  Pack("", "Weekly", kAlways), Pack("", "Broken", "3,2024/1/1,9"),
                  Pack("Sizes", "Cheap", "2,60,-1", "1", {1}), Pack("Sizes", "Dear", "2,60,-1", "9", {2, 8}),
                  Pack("Common Pack IAA", "Small", kAlways, "0.99"), Pack("Common Pack IAA", "Large", kAlways, "5.99"),
                  Pack("Common Pack IAA", "Medium", kAlways, "2.99"), Pack("Common Pack", "S", kAlways, "1"),
                  Pack("Common Pack", "XL", kAlways, "10"), Pack("Common Pack", "L", kAlways, "5"),
                  Pack("Common Pack", "M", kAlways, "2")}) {}

  static std::string Offered() {
    const DRMergePurchaseItem* row = CommonPacks::Offered();
    return row ? row->ProductKey : "";
  }
  static void Buy(const std::string& key) { Shop().OnPurchaseSuccess(Row(key.c_str())); }
};

TEST_F(PacksTest, CalculatesWhenPacksAreAvailable) {
  constexpr int kMinute = 60;
  struct Case {
    const char* times;
    int64_t opened, now;         // seconds since 1 January
    int64_t start = 0, end = 0;  // 0 if the pack is closed
  };
  const Case cases[] = {
      {"2,30,0", 100, 200, 100, 100 + 30 * kMinute},
      {"2,30,0", 100, 9999, 100, 100 + 30 * kMinute},
      {"2,60,-1", 0, 2 * kHour + 5, 2 * kHour, 3 * kHour},
      {"2,0,-1", 0, 50},
      {"1,2024/1/1,1440,60", 500 * kMinute, 510 * kMinute, 500 * kMinute, 560 * kMinute},
      {"1,2024/1/1,1440,60", 500 * kMinute, kDay - 1, 1400 * kMinute, kDay},
      {"1,2024/1/1,1440,60", 500 * kMinute, kDay + 1},
      {"3,2024/1/1,30,7", 0, 8 * kDay, 7 * kDay, 14 * kDay},
      {"3,2024/1/1,30,7", 0, 29 * kDay, 28 * kDay, 30 * kDay},
      {"3,2024/1/1,30,7", 0, -1},
      {"3,2024/1/1,30,0", 0, 1},
      {"3,2024/1/1,30", 0, 1},
      {"3,soon,30,7", 0, 1},
      {"0", 0, 1},
      {"7", 0, 1},
  };
  const local_seconds newYear = TimeUtils::GetTimestamp("2024/1/1");
  using std::chrono::seconds;
  for (const Case& one : cases) {
    const auto window =
        PackTimes({.PackOngoingType = one.times}).At(newYear + seconds(one.opened), newYear + seconds(one.now));
    const PackWindow found = window.value_or(PackWindow{newYear, newYear});
    EXPECT_EQ((found.start - newYear).count(), one.start) << one.times << " at " << one.now;
    EXPECT_EQ((found.end - newYear).count(), one.end) << one.times << " at " << one.now;
  }
  EXPECT_THAT(complaints_, Contains(HasSubstr("PackOngoingType")));
}

TEST_F(PacksTest, SellsPacksWithinTheirTimesAndLimits) {
  for (const char* key : {"Half hour", "Hourly"}) {
    EXPECT_FALSE(PackSales::PackerShow(key)) << "nobody has opened it";
    EXPECT_TRUE(PackSales::CheckIfFirstOpen(Row(key)));
    EXPECT_FALSE(PackSales::CheckIfFirstOpen(Row(key)));
    EXPECT_TRUE(PackSales::PackerShow(key));
  }
  for (const int64_t wrong : {kDay, -kDay}) {
    PassSeconds(wrong);
    PackSales::PackerShow("Half hour");
    PassSeconds(-wrong);
    EXPECT_EQ(PackSales::GetCountDown("Half hour"), 30 * 60) << "the clock was wrong for a moment";
  }
  PassSeconds(30 * 60);
  EXPECT_TRUE(PackSales::PackerShow("Half hour"));
  PassSeconds(1);
  EXPECT_FALSE(PackSales::PackerShow("Half hour"));
  EXPECT_EQ(PackSales::GetCountDown("Half hour"), -1);

  Buy("Hourly");
  EXPECT_FALSE(PackSales::PackerShow("Hourly"));
  PassSeconds(30 * 60);
  EXPECT_TRUE(PackSales::PackerShow("Hourly")) << "it has opened again";
  Buy("Hourly");
  EXPECT_FALSE(PackSales::PackerShow("Hourly"));

  EXPECT_TRUE(PackSales::PackerShow("For good"));
  Buy("For good");
  EXPECT_FALSE(PackSales::PackerShow("For good"));
  EXPECT_FALSE(PackSales::PackerShow("no such pack"));
}

TEST_F(PacksTest, SellsAWeeklyPackOnceAWeekAlsoWhenClocksChange) {
  const TimeZone europe;
  // These weeks begin on Wednesdays. Clocks are set forward on 29 March and back on 25 October.
  const std::pair<const char*, bool> visits[] = {{"2026-03-24 23:30", true},
                                                 {"2026-03-30 12:00", true},
                                                 {"2026-10-21 00:30", true},
                                                 {"2026-10-26 12:00", false},
                                                 {"2026-10-28 00:00", true}};
  PackSales::CheckIfFirstOpen(Row("Weekly"));
  for (const auto& [now, onSale] : visits) {
    engine::Clock& clock = engine::Clock::Instance();
    clock.SetUnixMs(clock.UnixMsAt(*engine::DateTime::TryParse(now)));
    EXPECT_EQ(PackSales::PackerShow("Weekly"), onSale) << now;
    if (onSale) Buy("Weekly");
    EXPECT_FALSE(PackSales::PackerShow("Weekly")) << now;
  }
}

TEST_F(PacksTest, MatchesPackConditionsToThePlayer) {
  User().Model().StoryLineConfig = {3001, 3002};
  User().Model().ChapterID = 3002;
  User().Model().DiamondCount = 50;
  User().Save();
  ASSERT_EQ(Energy(), 100);
  struct Case {
    int type;
    const char* data;
    bool holds;
  };
  const Case cases[] = {
      {1, "5", true},        {1, "6", false},        {2, "1", true},          {2, "2", false},
      {3, "5,9,50", true},   {3, "5,100,30", true},  {3, "5,99,49", false},   {3, "6,100,50", false},
      {4, "5,9,30,5", true}, {4, "5,9,30,6", false}, {4, "5,100,30,6", true}, {0, "1", false},
      {9, "1", false},       {1, "five", false},     {4, "1,100,100", false},
  };
  for (const auto& [type, data, holds] : cases) {
    EXPECT_EQ(PackSales::CheckConditionTypeInExcel({.ConditionType = type, .ConditionData = data}), holds)
        << type << ": " << data;
  }
}

TEST_F(PacksTest, GroupPricedVariantsCountAsOnePack) {
  PackPrices::InitPackModel();
  EXPECT_EQ(PackPrices::GetNowProductKey("Sizes"), "Dear");
  EXPECT_EQ(PackPrices::GetNowProductKey("Hourly"), "");
  EXPECT_TRUE(PackSales::CheckIfFirstOpen(Row("Dear")));
  Buy("Dear");
  EXPECT_EQ(Record("Cheap").PurchaseTimes, 1);
  EXPECT_EQ(Record("Cheap").OpenTime, Record("Dear").OpenTime);
  EXPECT_FALSE(PackSales::PackerShow("Cheap"));

  RFMHelper::Instance().SetRFMManually(8, 1);
  PackPrices::RefreshGroupByOpen("Sizes");
  EXPECT_EQ(PackPrices::GetNowProductKey("Sizes"), "Cheap");
  const auto seen = PackPrices::GetPurchaseItems(PackPrices::MergeItemsFilter());
  ASSERT_TRUE(seen.Has("Sizes"));
  EXPECT_EQ(seen.Find("Sizes")->size(), 1);
  EXPECT_EQ(PackPrices::GetPurchaseItems({.ExceptedRFM = {"Sizes"}}).Find("Sizes")->size(), 2);
}

TEST_F(PacksTest, CommonPackGrowsWithEachPurchase) {
  for (const char* next : {"Small", "Medium", "Large", ""}) {
    EXPECT_EQ(Offered(), next);
    EXPECT_EQ(PackSales::PackerShow("Small"), *next != '\0');
    if (*next) Buy(next);
  }
  PassSeconds(7 * kDay);
  EXPECT_EQ(Offered(), "Medium") << "the smallest is for the first time only";
}

TEST_F(PacksTest, NextPeriodStartsBelowTheLargestPackBought) {
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  ASSERT_TRUE(CampaignHelper::Instance().IsCppUser());
  EXPECT_EQ(Offered(), "S");
  Buy("S");
  EXPECT_EQ(Offered(), "M");
  Buy("L");
  EXPECT_EQ(Offered(), "XL");
  PassSeconds(7 * kDay);
  EXPECT_EQ(Offered(), "M");
}

}  // namespace
}  // namespace game
