#include "game/merge/board/rules/bubbles/BubbleChance.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"
#include "game/merge/board/rules/bubbles/BubbleRolls.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"

namespace game::Bubbles {
namespace {

using BubbleRolls::WhichRatio;
constexpr const char* kNames[] = {"P0", "P1", "P2", "P3", "P4"};

struct Need {
  const DRMergeItem* item;
  int count;
};
using Needs = std::vector<Need>;

void Increase(Needs& needs, const DRMergeItem& item, int count) {
  const auto known = std::find_if(needs.begin(), needs.end(), [&](const Need& need) { return need.item == &item; });
  if (known == needs.end()) {
    needs.push_back({&item, count});
  } else {
    known->count += count;
  }
}

// If an order asks for an item of these series, the player can never have enough of the item given here.
struct Endless {
  std::string_view series[2];
  const char* configId;
};
constexpr Endless kEndless[] = {
    {{"XA1", "XA2"}, "X2_08"}, {{"WA1"}, "W2_06"}, {{"BRAA1", "BRAA2"}, "BRA2_11"}, {{"BRBA1", "BRBA2"}, "BRB2_11"}};

// Returns what orders ask for of this item type, lowest level first.
Needs NeedsOfKind(int itemType) {
  constexpr int kEndlessCount = 10000;
  const std::vector<std::string> ids = ItemRules::AllNeededItems();
  const auto isAsked = [&](std::string_view series) {
    return !series.empty() &&
           std::any_of(ids.begin(), ids.end(), [&](const auto& id) { return ItemRules::GetSeriesName(id) == series; });
  };
  Needs needs;
  for (const Endless& rule : kEndless) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(rule.configId);
    if (!item || item->ItemType != itemType) continue;
    if (std::any_of(std::begin(rule.series), std::end(rule.series), isAsked)) Increase(needs, *item, kEndlessCount);
  }
  for (const std::string& id : ids) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(id);
    if (item && item->ItemType == itemType) Increase(needs, *item, 1);
  }
  std::stable_sort(needs.begin(), needs.end(),
                   [](const Need& a, const Need& b) { return a.item->Level < b.item->Level; });
  return needs;
}

// Counts items of one type by level, and what they become if all pairs are merged.
class Stock {
 public:
  explicit Stock(int levels) : counts_(levels + 2) {}
  void Add(int level) { ++counts_.at(level); }
  int Count(int level) const { return counts_.at(level); }
  // Returns the count after merging all pairs below this level. Call it with ascending levels only.
  int CountMerged(int level) {
    for (; merged_ < level; ++merged_) {
      counts_[merged_ + 1] += counts_[merged_] / 2;
      counts_[merged_] %= 2;
    }
    return counts_.at(level);
  }

 private:
  std::vector<int> counts_;
  int merged_ = 1;
};

// Tells how much another copy of the merged item would help with each need.
class Help {
 public:
  Help(const DRMergeItem& merged, const std::vector<MergeItemModel>& cells)
      : merged_(merged), board_(ItemConfig::GetMaxLevel(merged.ItemType)), grey_(board_) {
    for (const MergeItemModel& cell : cells) {
      const MergeItemStatusModel& item = *cell.itemStatus;
      if (cell.blocked || item.itemType != merged.ItemType || item.itemBubble || ItemRules::IsBox(item)) continue;
      board_.Add(item.itemLevel);
      if (!item.itemMoveable) grey_.Add(item.itemLevel);
    }
    withBubble_ = board_;
    withBubble_.Add(merged.Level);
  }

  // Call it with ascending levels only.
  WhichRatio With(const Need& need) {
    const DRMergeItem& item = *need.item;
    const int without = board_.CountMerged(item.Level) - grey_.Count(item.Level);
    const int with = withBubble_.CountMerged(item.Level) - grey_.Count(item.Level);
    const bool suffices = without >= need.count;
    LogMustBubbleDebug("订单需要{0}个{1},【不加气泡】能合成{2}个,{3}", need.count, item.ConfigId, without,
                       suffices ? "【能满足】,选择【概率P0】" : "【不能满足】");
    if (suffices) return WhichRatio::P0;
    const bool isDear = merged_.DiamondPrice >= DRCommonConfigHelper::MustBubbleChessNeedDiamond() &&
                        item.DiamondPrice >= DRCommonConfigHelper::MustBubbleOrderNeedDiamond();
    if (with != without) return isDear ? WhichRatio::P3 : WhichRatio::P4;
    if (!isDear) return WhichRatio::P0;
    return merged_.Level > item.Level ? WhichRatio::P1 : WhichRatio::P2;
  }

 private:
  const DRMergeItem& merged_;
  Stock board_, grey_, withBubble_{0};
};

WhichRatio BestFor(const DRMergeItem& merged, const Needs& needs, const std::vector<MergeItemModel>& cells) {
  constexpr WhichRatio kPreferred[] = {WhichRatio::P3, WhichRatio::P4, WhichRatio::P2, WhichRatio::P1, WhichRatio::P0};
  Help help(merged, cells);
  const WhichRatio* best = std::end(kPreferred) - 1;
  LogMustBubbleDebug("----开始遍历订单棋子----");
  for (const Need& need : needs) {
    best = std::min(best, std::find(std::begin(kPreferred), std::end(kPreferred), help.With(need)));
  }
  LogMustBubbleDebug("----结束遍历订单棋子----");
  return *best;
}

// An item that no order needs only brings a bubble if it is worth enough.
BubbleChance ChanceOfUnneeded(const DRMergeItem& merged) {
  const int least = DRCommonConfigHelper::MustBubbleChessNeedDiamond();
  if (merged.DiamondPrice < least) {
    LogMustBubbleDebug("订单中【不需要】该棋子{0}，棋子价格{1} 【不符合区间】>={2},【不出】气泡", merged.ConfigId,
                       merged.DiamondPrice, least);
    return {};
  }
  LogMustBubbleDebug("订单中【不需要】该棋子{0}，棋子价格{1} 【符合区间】>={2},概率【选择{3}】", merged.ConfigId,
                     merged.DiamondPrice, least, kNames[static_cast<int>(WhichRatio::P1)]);
  return {.chance = BubbleRolls::GetBubbleRate(merged.ConfigId, WhichRatio::P1)};
}

}  // namespace

BubbleChance GetBubbleRatio(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells) {
  LogMustBubbleDebug(kBubbleLogLine);
  LogMustBubbleDebug("【开始】气泡检测");
  const DRMergeItem& row = *ItemConfig::GetMergeItem(merged);
  if (IsSpecialBubble(row.ConfigId)) {
    LogMustBubbleDebug("{0},首次必出", row.ConfigId);
    return {.chance = 1, .isSpecialFirst = true, .isMustBubble = true};
  }
  const Needs needs = NeedsOfKind(row.ItemType);
  if (needs.empty()) return ChanceOfUnneeded(row);
  const WhichRatio best = BestFor(row, needs, cells);
  const char* name = kNames[static_cast<int>(best)];
  const float chance = BubbleRolls::GetBubbleRate(row.ConfigId, best);
  LogMustBubbleDebug("【最终选择】了【{0}】{1}", name, chance);
  return {.chance = chance, .rate = name, .isMustBubble = best == WhichRatio::P3};
}

}  // namespace game::Bubbles
