#include "game/shop/store/products/ProductCooldown.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

TEST(ProductCooldownTest, WaitsForTheCooldownOrTheNextDay) {
  constexpr sys_seconds kNow(std::chrono::seconds(1'000'000));
  constexpr int64_t kMidnight = 3600;
  constexpr ProductLimits kAd{120, 5}, kGems{7200, 0}, kFree{};
  struct Case {
    const char* what;
    ProductLimits limits;
    int times;
    int64_t ago;
    std::optional<ProductCooldown> cooldown;
  };
  const Case cases[] = {
      {"never bought", kAd, 0, 1'000'000, std::nullopt},
      {"just bought", kAd, 1, 0, ProductCooldown{120, false}},
      {"the last second", kAd, 1, 119, ProductCooldown{1, false}},
      {"over", kAd, 1, 120, std::nullopt},
      {"bought up", kAd, 5, 500, ProductCooldown{kMidnight, true}},
      {"any number", kGems, 50, 7200, std::nullopt},
      {"any number, cooling down", kGems, 50, 200, ProductCooldown{7000, false}},
      {"it ends tomorrow", {7200, 3}, 1, 0, ProductCooldown{kMidnight, true}},
      {"no limits", kFree, 9, 0, std::nullopt},
  };
  for (const Case& one : cases) {
    const sys_seconds last = kNow - std::chrono::seconds(one.ago);
    EXPECT_EQ(CooldownOf(one.limits, one.times, last, kNow, kMidnight), one.cooldown) << one.what;
  }
}

class WrongClockTest : public ShopTest {
 protected:
  WrongClockTest() : ShopTest({{.ProductKey = "GemAd"}}) {}
};

TEST_F(WrongClockTest, CooldownBeginsWhenTheClockIsCorrected) {
  Record("GemAd").LastPurchaseTime = kNow + std::chrono::days(90);
  Shop().Save();
  DataSavingHelper::FlushAll();
  EXPECT_EQ(CooldownOf(Row("GemAd")), (ProductCooldown{7200, false}));
  DataSavingHelper::FlushAll();
  KillAndRestart();
  engine::Clock::Instance().SetUnixMs(kNow + std::chrono::seconds(60));
  EXPECT_EQ(CooldownOf(Row("GemAd")), (ProductCooldown{7140, false}));
}

}  // namespace
}  // namespace game
