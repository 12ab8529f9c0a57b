#include "game/merge/board/rules/Prices.h"

#include <algorithm>
#include <cmath>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"

namespace game::Prices {
namespace {

int PriceOfRow(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  return row ? row->DiamondPrice : 0;
}

int PriceAfterAds(const MergeItemStatusModel& bubble) {
  const int price = GetBubbleDiamondPrice(bubble);
  const double share = static_cast<double>(price) / DRCommonConfigHelper::IPU_UnlockADCount;
  return static_cast<int>(
      std::clamp(price - share * bubble.BubbleData.ADWatchCount, share, static_cast<double>(price)));
}

}  // namespace

int GetDiamondPrice(const MergeItemStatusModel& item) {
  if (item.itemBubble) return GetBubbleDiamondPrice(item);
  return item.itemMoveable ? Cooldowns::GetBoxCDSkipCost(item) : PriceOfRow(item);
}

int GetBubbleDiamondPrice(const MergeItemStatusModel& bubble) {
  const float price = static_cast<float>(PriceOfRow(bubble)) * bubble.BubbleData.DiamondPriceDiscountByType;
  return std::max(static_cast<int>(price), 1);
}

int GetRealDiamondPrice(const MergeItemStatusModel& item) {
  if (IsIpuExpBubble(item)) return PriceAfterAds(item);
  if (item.itemBubble) return GetBubbleDiamondPrice(item);
  if (item.itemTotalCD < 1) return 1;
  return GetBoxLeftNeedCost(Cooldowns::GetCoolDownTime(item), item.itemTotalCD, GetDiamondPrice(item));
}

int ItemAdDiamondMax() {
  return ABTestHelper::Instance().IsAdAdjustExp() ? DRCommonConfigHelper::ItemAdDiamondsInExperiment()
                                                  : DRCommonConfigHelper::ItemAdDiamonds();
}

ADWatchType AdsFor(int price, int ipuExpGroup) {
  constexpr Vector2Int kPricesForSeveralAds = DRCommonConfigHelper::IPU_BubblePrice;
  if (ABTestHelper::Instance().Game140()) return ADWatchType::NoAd;
  if (ipuExpGroup == ABTestHelper::Exp2 && price > kPricesForSeveralAds.x && price <= kPricesForSeveralAds.y)
    return ADWatchType::IpuExpTwo;
  return price <= ItemAdDiamondMax() ? ADWatchType::Once : ADWatchType::NoAd;
}

bool IsIpuExpBubble(const MergeItemStatusModel& item) {
  return item.itemBubble && AdsFor(PriceOfRow(item), item.BubbleData.IPUExpGroup) == ADWatchType::IpuExpTwo;
}

bool NeedUnlockByAd(const MergeItemStatusModel& item) {
  return IsIpuExpBubble(item) && item.BubbleData.ADWatchCount > 0;
}

int GetBoxLeftNeedCost(int64_t cd, int64_t totalCD, int price) {
  return static_cast<int>(std::ceil(static_cast<double>(cd) / static_cast<double>(totalCD) * price));
}

bool NeedShowAdBtn(const MergeItemStatusModel& item) {
  return IsIpuExpBubble(item) || AdsFor(GetRealDiamondPrice(item)) != ADWatchType::NoAd;
}

}  // namespace game::Prices
