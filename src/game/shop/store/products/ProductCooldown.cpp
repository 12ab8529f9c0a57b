#include "game/shop/store/products/ProductCooldown.h"

#include <algorithm>
#include <iterator>

#include "game/shop/PurchaseProxy.h"

namespace game {
namespace {

// All other products can be bought at any time.
struct Limited {
  const char* productKey;
  ProductLimits limits;
};
constexpr Limited kLimited[] = {{"EnergyAd", {120, 10}}, {"GemAd", {7200, 0}}, {"StoryBox", {0, 3}}};

}  // namespace

std::optional<ProductCooldown> CooldownOf(const ProductLimits& limits, int timesToday, sys_seconds lastPurchase,
                                          sys_seconds now, int64_t untilMidnight) {
  const int64_t left = TimeUtils::TimeLeft(lastPurchase, limits.coolDownSeconds, now);
  const bool limited = limits.timesPerDay > 0;
  if (limited && (timesToday >= limits.timesPerDay || left > untilMidnight))
    return ProductCooldown{untilMidnight, true};
  if (left < 1) return std::nullopt;
  return ProductCooldown{left, false};
}

ProductLimits LimitsOf(const DRMergePurchaseItem& row) {
  const auto found = std::find_if(std::begin(kLimited), std::end(kLimited),
                                  [&](const Limited& one) { return one.productKey == row.ProductKey; });
  return found == std::end(kLimited) ? ProductLimits{} : found->limits;
}

std::optional<ProductCooldown> CooldownOf(const DRMergePurchaseItem& row) {
  PurchaseItemModel& record = Shop().GetPurchaseItemModel(row);
  return CooldownOf(LimitsOf(row), record.PurchaseTimes, Shop().Corrected(record.LastPurchaseTime),
                    TimeUtils::GetTimeStampSeconds(), TimeUtils::GetTimeDisZero());
}

}  // namespace game
