#include "game/merge/board/rules/bubbles/SkyBubble.h"

#include <algorithm>
#include <map>
#include <utility>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/Properties.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"

namespace game {
namespace {

using namespace DRCommonConfigHelper;
using Rows = std::vector<const DRMergeItem*>;

constexpr BubbleLuck kSkyBubble{.log = "【SkyBubble】:",
                                .name = "天降气泡",  // bubbles from the sky
                                .first = SavedValues::Keys::FirstSkyBubble,
                                .misses = SavedValues::Keys::SkyBubbleGuaranteeCount,
                                .openOrder = SkyBubbleOpenOrder,
                                .guarantee = SkyBubbleGuarantee,
                                .ratio = SkyBubbleRatio};

void SortByPrice(Rows& rows) {
  std::stable_sort(rows.begin(), rows.end(),
                   [](const auto* a, const auto* b) { return a->DiamondPrice > b->DiamondPrice; });
}

// Returns the rows of all items worth at least that many diamonds, one per piece, most expensive first.
Rows ItemsWorth(const SkyBubble::ConfigIds& ids, int gems) {
  Rows rows;
  for (const std::string& configId : ids) {
    const DRMergeItem* row = ItemConfig::Get(configId);
    if (row && row->DiamondPrice >= gems) rows.push_back(row);
  }
  SortByPrice(rows);
  return rows;
}

// Leaves out what is on the board already.
Rows MissingOf(const SkyBubble::ConfigIds& ids) {
  std::map<const DRMergeItem*, int> onBoard;
  Rows missing;
  for (const DRMergeItem* row : ItemsWorth(ids, SkyBubbleChessNeedDiamond())) {
    const auto [left, isNew] = onBoard.try_emplace(row, 0);
    if (isNew) left->second = ItemRules::FindMergeItemNumInItems(row->ConfigId);
    if (left->second-- < 1) missing.push_back(row);
  }
  return missing;
}

MergeBubbleConfig Make(const DRMergeItem& item, float chance, const std::string& order) {
  MergeBubbleConfig bubble;
  bubble.id = item.ConfigId;
  bubble.cd = item.BubbleCD;
  bubble.rate = chance;
  bubble.type = MergeBubbleConfig::BubbleType::Sky;
  bubble.DiamondPriceDiscountByType = SkyBubblePriceRatio();
  bubble.IPUExpGroup = ABTestHelper::Instance().GetBubbleIPUExpGroup();
  bubble.finish_order_id = order;
  return bubble;
}

}  // namespace

BubbleLuck::Openness SkyBubble::IsOpen() {
  return kSkyBubble.IsOpen();
}

std::vector<MergeBubbleConfig> SkyBubble::TryCreateBubble(int orderId, const ConfigIds& submit,
                                                          const ConfigIds& notSubmit, int maxCount) {
  std::vector<MergeBubbleConfig> bubbles;
  if (!kSkyBubble.MayCome()) return bubbles;
  const std::string order = engine::ToText(orderId) + "+" + AsText(submit);
  const Rows missing = MissingOf(notSubmit);
  TesterLog("{0} {1} are handed in; valuable items that other orders still need: {2}", kSkyBubble.log, order,
            missing.size());
  for (const DRMergeItem* given : ItemsWorth(submit, SkyBubbleOrderNeedDiamond())) {
    for (const DRMergeItem* item : missing) {
      if (item->ItemType != given->ItemType || given->Level - item->Level < SkyBubbleLevelDiff()) continue;
      if (std::ssize(bubbles) >= maxCount) return bubbles;
      if (const float chance = kSkyBubble.Try(); chance > 0) bubbles.push_back(Make(*item, chance, order));
    }
  }
  return bubbles;
}

}  // namespace game
