/*
 * Copies the state of a bubble into an analytics record. The fields about ads and diamonds are
 * filled in just for bubbles that IsIpuExpBubble() accepts and keep their defaults for others.
 */
#include "game/merge/board/rules/BubbleRecord.h"

#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/DiamondPrice.h"

namespace game {

TLog::BubbleFeature MergeGameUtility::MakeByObject(const MergeItemStatusModel& item) {
  const MergeBubbleConfig& bubble = item.BubbleData;
  TLog::BubbleFeature told;
  if (IsIpuExpBubble(item)) {
    const DRMergeItem* row = ItemConfig::Get(item);
    told.is_multiads_bubble = 1;
    told.total_adtimes = DRCommonConfigHelper::IPU_UnlockADCount;
    told.left_adtimes = told.total_adtimes - bubble.ADWatchCount;
    // Before the first ad the full price of the row is told. After an ad, or if the item has no
    // row, GetRealDiamondPrice() decides.
    told.diamond = bubble.ADWatchCount == 0 && row ? row->DiamondPrice : GetRealDiamondPrice(item);
  }
  told.source2 = TLog::BubbleSource(bubble.id);
  told.unique_id = item.CDGuid;
  told.bubble_rate_type = item.bubble_rate_type;
  told.has_ad_button = item.has_ad_button;
  told.finish_order_id = bubble.finish_order_id;
  told.merge_result_item = bubble.merge_result_item;
  told.bubble_type = TLog::BubbleType(bubble.type);
  told.bubble_type_new = TLog::BubbleTypeNew(bubble.type);
  return told;
}

}  // namespace game
