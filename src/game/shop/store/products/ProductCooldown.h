#pragma once

#include <cstdint>
#include <optional>

#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/ShopRows.h"

namespace game {

/// How often a product may be bought.
struct ProductLimits {
  int coolDownSeconds = 0;  ///< after each purchase
  int timesPerDay = 0;      ///< 0 for any number
};

/// Why a product can't be bought just now.
struct ProductCooldown {
  int64_t seconds;
  bool untilTomorrow;  ///< it can't be bought any more today

  friend bool operator==(const ProductCooldown&, const ProductCooldown&) = default;
};

/// Returns nullopt if the product can be bought. `untilMidnight` is counted from `now`.
std::optional<ProductCooldown> CooldownOf(const ProductLimits& limits, int timesToday, sys_seconds lastPurchase,
                                          sys_seconds now, int64_t untilMidnight);

ProductLimits LimitsOf(const DRMergePurchaseItem& row);
/// Does the same for this player and the current time.
std::optional<ProductCooldown> CooldownOf(const DRMergePurchaseItem& row);

}  // namespace game
