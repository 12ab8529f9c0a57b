#include "game/merge/board/rules/bubbles/LuckyBubble.h"

#include <map>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr BubbleLuck kLuckyBubble{.log = "【LuckyBubble】:",
                                  .name = "幸运气泡",  // lucky bubbles
                                  .drawn = "{0} 根据概率，{1}{2}应该出幸运气泡",
                                  .isFirst = "{0} 首次必出",
                                  .isDue = "触发了保底机制，必出",
                                  .cleared = "幸运气泡保底次数清零",
                                  .first = SavedValues::Keys::FirstLuckyBubble,
                                  .misses = SavedValues::Keys::LuckyBubbleGuaranteeCount,
                                  .openOrder = DRCommonConfigHelper::LuckyBubbleOpenOrder,
                                  .guarantee = DRCommonConfigHelper::LuckyBubbleGuarantee,
                                  .ratio = DRCommonConfigHelper::LuckyBubbleRatio};

SavedCounts& Given() {
  return ProxyManager::Get<StatusProxy>()->Model().OrderLuckyCountSave;
}

// Returns the most expensive item that orders still need and that is due for a lucky bubble, or nullptr.
const DRMergeItem* TryGetRightItemsFromOrder(const DRMergeItem& merged) {
  std::map<int, int> asked;  // by level
  for (const std::string& configId : BoardHooks::Instance().NeededByMainOrders()) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
    if (!row || row->ItemType != merged.ItemType ||
        row->DiamondPrice < DRCommonConfigHelper::LuckyBubbleOrderNeedDiamond())
      continue;
    if (row->Level >= merged.Level + DRCommonConfigHelper::LuckyBubbleLevelDiff()) ++asked[row->Level];
  }
  const DRMergeItem* target = nullptr;
  for (const auto& [level, count] : asked) {
    const DRMergeItem& row = *ItemConfig::GetMergeItem(merged.ItemType, level);
    const bool isMissing = count > ItemRules::FindMergeItemNumInItems(row.ConfigId);
    const bool isDue = count * DRCommonConfigHelper::LuckyBubbleTimes() > Given().Get(row.ConfigId);
    if (isMissing && isDue && (!target || row.DiamondPrice > target->DiamondPrice)) target = &row;
  }
  return target;
}

bool PreCheck(const DRMergeItem& merged) {
  const int least = DRCommonConfigHelper::LuckyBubbleChessNeedDiamond();
  if (merged.DiamondPrice >= least) return kLuckyBubble.MayCome();
  engine::Log::Info(engine::Format("{0}棋子价值{1}<配置{2},【不出】", merged.ConfigId, merged.DiamondPrice, least));
  return false;
}

}  // namespace

BubbleLuck::Openness LuckyBubble::IsOpen() {
  return kLuckyBubble.IsOpen();
}

std::optional<MergeBubbleConfig> LuckyBubble::TryCreateBubble(const DRMergeItem& merged) {
  if (!PreCheck(merged)) return std::nullopt;
  const std::string log(kLuckyBubble.log);
  engine::Log::Info(log + " 走幸运气泡逻辑");
  const DRMergeItem* target = TryGetRightItemsFromOrder(merged);
  if (!target) engine::Log::Info(log + " 订单中无满足条件的目标棋子");
  if (!target || kLuckyBubble.Try(target->ConfigId) == 0) return std::nullopt;
  Given().Increase(target->ConfigId);
  // The line says that one lucky bubble fewer is due for this item, and how many it has had
  engine::Log::Info(engine::Format("{0} 扣除了{1}的一次幸运机会,总计扣除这个棋子的幸运机会数为{2}", kLuckyBubble.log,
                                   target->ConfigId, Given().Get(target->ConfigId)));
  MergeBubbleConfig bubble;
  bubble.id = target->ConfigId;
  bubble.cd = target->BubbleCD;
  bubble.rate = DRCommonConfigHelper::LuckyBubbleRatio();
  bubble.type = MergeBubbleConfig::BubbleType::Lucky;
  bubble.DiamondPriceDiscountByType = DRCommonConfigHelper::LuckyBubblePriceRatio();
  bubble.IPUExpGroup = ABTestHelper::Instance().GetBubbleIPUExpGroup();
  bubble.merge_result_item = merged.ConfigId;
  return bubble;
}

}  // namespace game
