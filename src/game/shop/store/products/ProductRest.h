#pragma once

#include <cstdint>
#include <optional>

#include "game/data/rows/ShopRows.h"

namespace game {

/// How often a product may be bought.
struct ProductLimits {
  int coolDownSeconds = 0;  ///< after each purchase
  int timesADay = 0;        ///< 0 for any number
};

/// Why it can't be bought just now.
struct ProductRest {
  int64_t seconds;
  bool untilTomorrow;  ///< it is over for today

  friend bool operator==(const ProductRest&, const ProductRest&) = default;
};

/// None when it can be bought. `now` and the last purchase are Unix seconds, as `untilMidnight` counts from now on.
std::optional<ProductRest> RestOf(const ProductLimits& limits, int timesToday, int64_t& lastPurchase, int64_t now,
                                  int64_t untilMidnight);

ProductLimits LimitsOf(const DRMergePurchaseItem& row);
/// For this player, now.
std::optional<ProductRest> RestOf(const DRMergePurchaseItem& row);

}  // namespace game
