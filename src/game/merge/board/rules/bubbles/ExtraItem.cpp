#include "game/merge/board/rules/bubbles/ExtraItem.h"

#include <algorithm>
#include <optional>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/bubbles/BubbleChance.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"
#include "game/merge/board/rules/bubbles/BubbleRolls.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"
#include "game/merge/board/rules/bubbles/LuckyBubble.h"

namespace game::Bubbles {
namespace {

using Type = MergeBubbleConfig::BubbleType;

bool HasRoomForBubbles(const std::vector<MergeItemModel>& cells) {
  constexpr int kMax = 3;
  if (ABTestHelper::Instance().IsBubbleExp()) return true;
  return std::count_if(cells.begin(), cells.end(), [](const auto& cell) { return cell.itemStatus->itemBubble; }) < kMax;
}

std::optional<MergeBubbleConfig> Choose(const DRMergeItem& merged, const BubbleChance& chance, bool isGuideBubble) {
  std::optional<MergeBubbleConfig> bubble = BubbleRolls::GetBubble(merged, chance.chance, chance.isMustBubble);
  if (isGuideBubble || (bubble && bubble->type == Type::Must)) return bubble;
  const std::optional<MergeBubbleConfig> lucky = LuckyBubble::TryCreateBubble(merged);
  return lucky ? lucky : bubble;
}

}  // namespace

ItemRecord TryCreateExtraItem(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells,
                              const std::string& draggedId) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(merged);
  const BubblesOpen bubbles = row ? IsOpenBubbleFun(row->ConfigId) : BubblesOpen();
  if (!bubbles.open || row->DiamondPrice < 1 || !HasRoomForBubbles(cells)) return nullptr;
  BubbleChance chance = GetBubbleRatio(merged, cells);
  if (bubbles.isGuideBubble) {
    chance.chance = 1;
    chance.isMustBubble = false;
  }
  std::optional<MergeBubbleConfig> bubble = Choose(*row, chance, bubbles.isGuideBubble);
  if (!bubble) {
    LogMustBubbleDebug("【结束】气泡检测");
    LogMustBubbleDebug(kBubbleLogLine);
    return nullptr;
  }
  LogMustBubbleDebug("最终【产出】了{0}", bubble->id);
  if (chance.isSpecialFirst) bubble->type = Type::First;
  if (bubbles.isGuideBubble) bubble->type = Type::Guide;
  const ItemRecord item = MakeBubble(*bubble, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial, chance.rate);
  if (item && !item->itemBubble) {
    const DRMergeItem& present = *ItemConfig::GetMergeItem(*item);
    TLog::ThinkingItemGet(present.ConfigId, present.BigType, TDGetSourceKey::SeniorExt, "");
    TLog::ItemGetNew(present.ConfigId, present.BigType, TDGetSourceKey::SeniorExt, draggedId);
  }
  return item;
}

}  // namespace game::Bubbles
