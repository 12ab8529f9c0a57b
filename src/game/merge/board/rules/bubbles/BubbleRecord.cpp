#include "game/merge/board/rules/bubbles/BubbleRecord.h"

#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Prices.h"

namespace game {
namespace {

constexpr int kMs = 1000;

// The numbers that analytics uses for each fate.
struct FateNumbers {
  int isClick, result, actionResult;
};
constexpr FateNumbers kFates[] = {{1, 1, 4}, {1, 99, 3}, {0, 2, 1}, {0, 3, 2}, {0, 7, 4}, {0, 6, 3}};

int MsLeft(const MergeItemStatusModel& bubble) {
  constexpr int kNoTimeRuns = 999999;
  return bubble.BubbleData.ADWatchCount > 0 ? kNoTimeRuns : static_cast<int>(Cooldowns::GetCoolDownTime(bubble)) * kMs;
}

// Fills in the fields that describe the bubble itself.
TLog::BubbleFeature MakeByObject(const MergeItemStatusModel& item) {
  const MergeBubbleConfig& bubble = item.BubbleData;
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  TLog::BubbleFeature report;
  report.diamond = row ? row->DiamondPrice : 0;
  if (Prices::IsIpuExpBubble(item)) {
    report.is_multiads_bubble = 1;
    report.total_adtimes = DRCommonConfigHelper::IPU_UnlockADCount;
    report.left_adtimes = report.total_adtimes - bubble.ADWatchCount;
    if (bubble.ADWatchCount > 0) report.diamond = Prices::GetRealDiamondPrice(item);
  }
  report.source2 = TLog::BubbleSource(bubble.id);
  report.unique_id = item.CDGuid;
  report.bubble_rate_type = item.bubble_rate_type;
  report.has_ad_button = item.has_ad_button;
  report.finish_order_id = bubble.finish_order_id;
  report.merge_result_item = bubble.merge_result_item;
  report.bubble_type = TLog::BubbleType(bubble.type);
  report.bubble_type_new = TLog::BubbleTypeNew(bubble.type);
  return report;
}

}  // namespace

void Bubbles::ReportNewBubble(const MergeItemStatusModel& bubble) {
  const MergeBubbleConfig& config = bubble.BubbleData;
  const bool isSky = config.type == MergeBubbleConfig::BubbleType::Sky;
  TLog::Send(TLog::BubbleFeatureShow{.unique_id = bubble.CDGuid,
                                     .source = config.id,
                                     .cd_ms = config.cd * kMs,
                                     .diamond = Prices::GetBubbleDiamondPrice(bubble),
                                     .finish_order_id = config.finish_order_id,
                                     .merge_result_item = config.merge_result_item,
                                     .bubble_rate_type = isSky ? engine::ToText(config.rate) : bubble.bubble_rate_type,
                                     .has_ad_button = bubble.has_ad_button,
                                     .is_multiads_bubble = config.IPUExpGroup == ABTestHelper::Exp2,
                                     .bubble_type = std::string(TLog::BubbleType(config.type)),
                                     .bubble_type_new = std::string(TLog::BubbleTypeNew(config.type))});
}

void Bubbles::ReportBubbleFate(const MergeItemStatusModel& bubble, Cooldowns::CDEnd why, BubbleFate fate) {
  const FateNumbers& numbers = kFates[static_cast<int>(fate)];
  TLog::BubbleFeature report = MakeByObject(bubble);
  report.cd_ms = bubble.itemTotalCD * kMs;
  report.cd_left = MsLeft(bubble);
  report.is_click = numbers.isClick;
  report.result = numbers.result;
  report.action = static_cast<int>(why);
  report.action_result = numbers.actionResult;
  TLog::Send(report);
}

}  // namespace game
