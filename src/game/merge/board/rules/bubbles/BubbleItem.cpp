#include "game/merge/board/rules/bubbles/BubbleItem.h"

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/board/rules/bubbles/BubbleRecord.h"
#include "game/merge/board/rules/bubbles/BubbleRolls.h"
#include "game/player/energy/PowerScenes.h"

namespace game::Bubbles {
namespace {

BubbleFate FateOf(const DRMergeItem* left) {
  if (!left) return BubbleFate::LeftNothing;
  if (left->ItemType == MergeItemType::Energy) return BubbleFate::LeftEnergy;
  return left->ItemType == MergeItemType::Cash ? BubbleFate::LeftCoins : BubbleFate::LeftItem;
}

}  // namespace

ItemRecord MakeBubble(const MergeBubbleConfig& bubble, MergeItemSource source, TDGetSourceKey createdFrom,
                      const std::string& rate) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(bubble.id);
  if (!row) return nullptr;
  ItemRecord item = MakeItem(row->ItemType, row->Level, source, createdFrom);
  item->BubbleData = bubble;
  item->itemBubble = bubble.cd > 0;
  if (!item->itemBubble) return item;
  item->itemTotalCD = bubble.cd;
  item->itemCDStartTime = TimeUtils::GetTimeStampSeconds();
  item->CDGuid = engine::NewGuid();
  item->bubble_rate_type = rate;
  item->has_ad_button =
      Prices::AdsFor(Prices::GetBubbleDiamondPrice(*item), bubble.IPUExpGroup) != Prices::ADWatchType::NoAd;
  ReportNewBubble(*item);
  return item;
}

bool IsBubbleOver(const MergeItemStatusModel& bubble) {
  if (!bubble.itemBubble || bubble.BubbleData.ADWatchCount > 0) return false;
  return !Cooldowns::IsItemCoolingDown(bubble) || Cooldowns::IsOver(bubble);
}

void OpenBubble(Board& board, MergeItemStatusModel& bubble, Cooldowns::CDEnd why) {
  ReportBubbleFate(bubble, why, BubbleFate::Opened);
  if (why == Cooldowns::CDEnd::Diamonds) bubble.createdFrom = TDGetSourceKey::BubbleBurstByDiamond;
  if (why == Cooldowns::CDEnd::Ad) bubble.createdFrom = TDGetSourceKey::BubbleBurstByAd;
  bubble.itemBubble = false;
  bubble.itemCDStartTime = TimeUtils::kNever;
  bubble.CDGuid.clear();
  bubble.BubbleData.IPUExpGroup = bubble.BubbleData.ADWatchCount = 0;
  Merging::AddWorthAsEnergy(bubble, PowerSceneType::UnlockBubble, CostPowerScene::Bubble);
  board.Changed();
}

void CreateEnergyOrCoinAfterBubbleCD(Board& board, Board::Cell& cell, Cooldowns::CDEnd why) {
  const ItemRecord bubble = cell.itemStatus;
  const DRMergeItem& row = *ItemConfig::GetMergeItem(*bubble);
  const std::optional<MergeBubbleConfig> reward = BubbleRolls::GetBubbleReward(row);
  const DRMergeItem* left = reward ? ItemConfig::GetMergeItem(reward->id) : nullptr;
  ReportBubbleFate(*bubble, why, FateOf(left));
  board.Remove(cell);
  if (!left) return;
  constexpr TDGetSourceKey kFrom = TDGetSourceKey::BubbleBurstByOverTime;
  board.Place(MakeItem(left->ItemType, left->Level, MergeItemSource::Unknown, kFrom, row.ConfigId), &cell);
  TLog::ThinkingItemGet(left->ConfigId, left->BigType, kFrom, row.ConfigId);
  TLog::ItemGetNew(left->ConfigId, left->BigType, kFrom, row.ConfigId);
  board.Changed();
}

}  // namespace game::Bubbles
