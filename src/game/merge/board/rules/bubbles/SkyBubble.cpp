#include "game/merge/board/rules/bubbles/SkyBubble.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/Properties.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"

namespace game {
namespace {

using Rows = std::vector<const DRMergeItem*>;

constexpr BubbleLuck kSkyBubble{.log = "【SkyBubble】:",
                                .name = "天降气泡",  // bubbles from the sky
                                .isFirst = "首次必出天降气泡",
                                .isDue = "触发保底机制，必出天降气泡",
                                .cleared = "清除保底次数",
                                .first = SavedValues::Keys::FirstSkyBubble,
                                .misses = SavedValues::Keys::SkyBubbleGuaranteeCount,
                                .openOrder = DRCommonConfigHelper::SkyBubbleOpenOrder,
                                .guarantee = DRCommonConfigHelper::SkyBubbleGuarantee,
                                .ratio = DRCommonConfigHelper::SkyBubbleRatio};

void SortByPrice(Rows& rows) {
  std::stable_sort(rows.begin(), rows.end(),
                   [](const auto* a, const auto* b) { return a->DiamondPrice > b->DiamondPrice; });
}

// Returns the rows of all items worth at least that many diamonds, one per piece, most expensive first.
Rows ItemsWorth(const SkyBubble::ConfigIds& ids, int gems) {
  Rows rows;
  for (const std::string& configId : ids) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
    if (row && row->DiamondPrice >= gems) rows.push_back(row);
  }
  SortByPrice(rows);
  return rows;
}

// Leaves out what is on the board already.
Rows MissingOf(const SkyBubble::ConfigIds& ids) {
  std::map<const DRMergeItem*, int> onBoard;
  Rows missing;
  for (const DRMergeItem* row : ItemsWorth(ids, DRCommonConfigHelper::SkyBubbleChessNeedDiamond())) {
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
  bubble.DiamondPriceDiscountByType = DRCommonConfigHelper::SkyBubblePriceRatio();
  bubble.IPUExpGroup = ABTestHelper::Instance().GetBubbleIPUExpGroup();
  bubble.finish_order_id = order;
  return bubble;
}

// Lists them for the log, each followed by a comma.
std::string ListOf(const Rows& rows) {
  std::string list;
  for (const DRMergeItem* row : rows) list += row->ConfigId + ",";
  return list;
}

void Say(std::string_view text) {
  engine::Log::Info(std::string(kSkyBubble.log) + std::string(text));
}

// Returns the missing items of the same type as one that was handed in.
Rows CandidatesFor(const DRMergeItem& given, const Rows& missing) {
  Rows candidates;
  std::copy_if(missing.begin(), missing.end(), std::back_inserter(candidates),
               [&](const DRMergeItem* item) { return item->ItemType == given.ItemType; });
  return candidates;
}

std::vector<MergeBubbleConfig> Draw(const Rows& given, const Rows& missing, const std::string& order, int maxCount) {
  std::vector<MergeBubbleConfig> bubbles;
  for (const DRMergeItem* anchor : given) {
    const Rows candidates = CandidatesFor(*anchor, missing);
    if (candidates.empty()) continue;
    Say(engine::Format(" 针对{0},非提交订单中符合要求的棋子是{1};", anchor->ConfigId, ListOf(candidates)));
    for (const DRMergeItem* item : candidates) {
      if (std::ssize(bubbles) >= maxCount) return bubbles;
      if (anchor->Level - item->Level < DRCommonConfigHelper::SkyBubbleLevelDiff()) continue;
      const float chance = kSkyBubble.Try(item->ConfigId);
      if (chance > 0) bubbles.push_back(Make(*item, chance, order));
    }
  }
  return bubbles;
}

}  // namespace

BubbleLuck::Openness SkyBubble::IsOpen() {
  return kSkyBubble.IsOpen();
}

std::vector<MergeBubbleConfig> SkyBubble::TryCreateBubble(int orderId, const ConfigIds& submit,
                                                          const ConfigIds& notSubmit, int maxCount) {
  if (!kSkyBubble.MayCome()) return {};
  Say("走天降气泡逻辑");
  const Rows given = ItemsWorth(submit, DRCommonConfigHelper::SkyBubbleOrderNeedDiamond());
  Say(engine::Format(" 提交订单中符合要求的棋子是{0};", ListOf(given)));
  const std::string order = engine::ToText(orderId) + "+" + AsText(submit);
  const std::vector<MergeBubbleConfig> bubbles = Draw(given, MissingOf(notSubmit), order, maxCount);
  std::string list;
  for (const MergeBubbleConfig& bubble : bubbles) list += bubble.id + ",";
  Say(list.empty() ? "未产生天降气泡" : " 产生了天降气泡 " + list);
  return bubbles;
}

}  // namespace game
