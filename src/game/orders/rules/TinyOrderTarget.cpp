/*
 * Picks up to three cheap items whose types no other order is asking for, and works out the coins
 * for them together. The types in demand are collected first and serve as a filter over the
 * player's items. The rest is sorted by value, so that groups of neighbours can be tried from the
 * dearest to the cheapest.
 */
#include <algorithm>
#include <numeric>

#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/saving/ProxyManager.h"

// Finds items that fill the board without being of use, for a small order that takes them.
namespace game {
namespace {

using Values = std::vector<MergeItemUtils::ItemValue>;

bool IsTinyTargetCandidate(int type, int level, const std::set<int>& excluded) {
  const DRMergeItem* row = excluded.contains(type) ? nullptr : ItemConfig::GetMergeItem(type, level);
  return row && (row->BigType == "2" || row->BigType == "3") && !ItemRules::IsBox(*row);
}

float SumValues(Values::const_iterator first, Values::const_iterator last) {
  return std::accumulate(first, last, 0.0f, [](float sum, const auto& one) { return sum + one.value; });
}

}  // namespace

std::set<int> MergeOrderRules::GetShowOrdersItemTypes() const {
  std::set<int> types;
  const auto add = [&](const std::vector<std::string>& needs) {
    for (const std::string& need : needs) {
      if (const DRMergeItem* item = ItemConfig::GetMergeItem(need)) types.insert(item->ItemType);
    }
  };
  const MergeOrderProxy::Rows& shown = orders_.Line().LastShowOrders();
  if (shown.empty()) return types;
  for (const DRMergeOrder* order : shown) {
    // Orders whose items are still open are skipped, since reading their needs would draw them.
    if (order->OrderId != orderId_ && OrderTerms::IsOrderReady(*order)) add(MergeOrderProxy::NeedsOf(*order));
  }
  const std::vector<TinyOrderData>& tiny = orders_.Model().TinyOrders;
  if (!tiny.empty()) add(tiny.front().NeedItems);
  return types;
}

std::optional<MergeOrderRules::TinyTarget> MergeOrderRules::OptimizeTinyOrderTarget() const {
  constexpr size_t kMostItems = 3;
  const int freeCells = ProxyManager::Get<MergeProxy>()->GetBoardEmptyCount();
  // Exactly as many free cells as the setting allows still lets a tiny order come about.
  if (freeCells > DRCommonConfigHelper::TinyOrderMaxFreeCells()) return std::nullopt;
  const auto maxValue = static_cast<float>(DRCommonConfigHelper::GetTinyOrderValueRangeForOptimize().y);
  const std::set<int> excluded = GetShowOrdersItemTypes();
  Values items;
  for (const auto& [type, level] : MergeItemUtils::FilterAllItem(
           [&](int type, int level) { return IsTinyTargetCandidate(type, level, excluded); })) {
    const float value = MergeItemUtils::GetItemCurrentValue(type, level);
    // A dearer item could not be part of any group, because all values in the list are above 0.
    if (value > 0 && value <= maxValue) items.push_back({type, level, value});
  }
  std::stable_sort(items.begin(), items.end(), [](const auto& a, const auto& b) { return a.value < b.value; });
  // As many items as possible, and of those the most valuable ones
  for (size_t count = std::min(items.size(), kMostItems); count > 0; --count) {
    // With values 2, 3, 4, 9 and a limit of 10, the three dearest make 16, which is too much. The
    // next three make 9 and are taken. Smaller groups are tried only if no group of three fits.
    for (auto end = items.cend(); end - items.cbegin() >= static_cast<int>(count); --end) {
      const auto begin = end - static_cast<int>(count);
      const float value = SumValues(begin, end);
      if (value > maxValue) continue;
      TinyTarget target{.rewardCoin = GetCoinRewardByValue(value)};
      for (auto item = begin; item != end; ++item) {
        // The row exists, because the filter has already found it for this type and level.
        target.lstItems.push_back(ItemConfig::GetMergeItem(item->type, item->level)->ConfigId);
      }
      return target;
    }
  }
  // Reached only if the list is empty: any single item in it is within the limit.
  return std::nullopt;
}

}  // namespace game
