#include <gtest/gtest.h>

#include "game/shop/store/products/ProductRest.h"

namespace game {
namespace {

TEST(ProductRestTest, APurchaseWaitsForItsCoolDownOrForTomorrow) {
  constexpr int64_t kNow = 1'000'000, kMidnight = 3600;
  constexpr ProductLimits kFilm{120, 5}, kGems{7200, 0}, kFree{};
  struct Case {
    const char* what;
    ProductLimits limits;
    int times;
    int64_t ago;
    std::optional<ProductRest> rest;
  };
  const Case cases[] = {
      {"never bought", kFilm, 0, kNow, std::nullopt},
      {"just bought", kFilm, 1, 0, ProductRest{120, false}},
      {"the last second", kFilm, 1, 119, ProductRest{1, false}},
      {"over", kFilm, 1, 120, std::nullopt},
      {"bought up", kFilm, 5, 500, ProductRest{kMidnight, true}},
      {"any number", kGems, 50, 7200, std::nullopt},
      {"any number, resting", kGems, 50, 200, ProductRest{7000, false}},
      {"its rest ends tomorrow", {7200, 3}, 1, 0, ProductRest{kMidnight, true}},
      {"no limits", kFree, 9, 0, std::nullopt},
  };
  for (const Case& one : cases) {
    int64_t last = kNow - one.ago;
    EXPECT_EQ(RestOf(one.limits, one.times, last, kNow, kMidnight), one.rest) << one.what;
  }
}

TEST(ProductRestTest, RunsOnAfterTheClockWasPutRight) {
  int64_t bought = 9'000'000;
  EXPECT_EQ(RestOf({7200, 0}, 1, bought, 1'000'000, 3600), (ProductRest{7200, false}));
  EXPECT_EQ(RestOf({7200, 0}, 1, bought, 1'000'060, 3600), (ProductRest{7140, false}));
}

}  // namespace
}  // namespace game
