#include "game/merge/board/bar/SpeedUp.h"

#include "engine/base/text/Format.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/bar/MergeBottomUIAction.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/rules/bubbles/BubbleRecord.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using Cooldowns::CDEnd;

// How a grey item was freed. Analytics uses these numbers.
enum class UnlockGreyItemType { Diamond = 0, Ad = 2 };

bool IsHat(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::MagicHat;
}

bool Pay(const MergeItemStatusModel& item, int price, DiamondTransferScene scene) {
  const bool isCountdown = scene != DiamondTransferScene::UnlockGreyItem;
  const UseDiamondExtParameters reason{
      .exParam = ItemConfig::GetMergeItemStringId(item),
      .scene = scene,
      .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond,
      .SourcePlace = isCountdown ? StorePlace::MergeSceneInfoBuyBubble : StorePlace::DoNotCare};
  return price > 0 && User().UseDiamond(price, reason);
}

void Unlock(Board& board, const ItemRecord& item, UnlockGreyItemType how, int price) {
  Board::Cell* cell = board.FindMergeSlot(item);
  if (!cell) return;
  const std::string& id = ItemConfig::GetMergeItemStringId(*item);
  const int byHat = item->createdByMagicHat;
  TLog::GreyCellUnlock(cell->SlotId(), id, byHat, how, price);
  TLog::ThinkingGreyCellUnlock(engine::Format("{0}_{1}", cell->x, cell->y), id, byHat);
  board.UnlockGreyItem(*cell);
}

// ---- bubbles

void Open(Board& board, MergeItemStatusModel& bubble, CDEnd how, TDGetSourceKey source) {
  const DRMergeItem& row = *ItemConfig::GetMergeItem(bubble);
  TLog::ThinkingItemGet(row.ConfigId, row.BigType, source, "");
  TLog::ItemGetNew(row.ConfigId, row.BigType, source, "");
  Bubbles::OpenBubble(board, bubble, how);
}

bool BuyBubble(Board& board, MergeItemStatusModel& bubble) {
  if (!Pay(bubble, Prices::GetRealDiamondPrice(bubble), DiamondTransferScene::BubbleCD)) return false;
  TLog::InfoClick(ItemConfig::GetMergeItemStringId(bubble), MergeBottomUIAction::BubbleDiamond);
  Open(board, bubble, CDEnd::Diamonds, TDGetSourceKey::BubbleBurstByDiamond);
  return true;
}

// Some bubbles take several ads. After the first one they stay until the player has watched the rest.
void ApplyBubbleAd(Board& board, MergeItemStatusModel& bubble) {
  TLog::InfoClick(ItemConfig::GetMergeItemStringId(bubble), MergeBottomUIAction::BubbleAd);
  int& seen = bubble.BubbleData.ADWatchCount;
  if (!Prices::IsIpuExpBubble(bubble) || seen >= DRCommonConfigHelper::IPU_UnlockADCount - 1) {
    return Open(board, bubble, CDEnd::Ad, TDGetSourceKey::BubbleBurstByAd);
  }
  Bubbles::ReportBubbleFate(bubble, CDEnd::Ad, Bubbles::BubbleFate::AdWatched);
  ++seen;
  bubble.itemCDStartTime = TimeUtils::kNever;
  board.Changed();
}

// ---- cooldowns

void EndCooldown(Board& board, MergeItemStatusModel& item, CDEnd how, MergeBottomUIAction action) {
  TLog::InfoClick(ItemConfig::GetMergeItemStringId(item), action);
  Cooldowns::EndCD(item, how);
  board.Changed();
}

}  // namespace

bool SpeedUpForDiamonds(Board& board, const ItemRecord& item) {
  if (item->itemBubble) return BuyBubble(board, *item);
  if (!item->itemMoveable) {
    const int price = Prices::GetDiamondPrice(*item);
    if (!Pay(*item, price, DiamondTransferScene::UnlockGreyItem)) return false;
    Unlock(board, item, UnlockGreyItemType::Diamond, price);
    return true;
  }
  if (!Cooldowns::IsItemCoolingDownRuntime(*item)) return false;
  const auto scene = IsHat(*item) ? DiamondTransferScene::MagicHatCD : DiamondTransferScene::BoxCD;
  if (!Pay(*item, Prices::GetRealDiamondPrice(*item), scene)) return false;
  EndCooldown(board, *item, CDEnd::Diamonds,
              IsHat(*item) ? MergeBottomUIAction::MagicHatDiamond : MergeBottomUIAction::CDDiamond);
  return true;
}

void SpeedUpForAd(Board& board, const ItemRecord& item) {
  if (item->itemBubble) return ApplyBubbleAd(board, *item);
  if (!item->itemMoveable) return Unlock(board, item, UnlockGreyItemType::Ad, 0);
  EndCooldown(board, *item, CDEnd::Ad, IsHat(*item) ? MergeBottomUIAction::MagicHatAd : MergeBottomUIAction::CDAd);
}

void SpeedUpForFree(Board& board, const ItemRecord& item) {
  if (!item->itemBubble) {
    return EndCooldown(board, *item, CDEnd::Free,
                       IsHat(*item) ? MergeBottomUIAction::MagicHatFree : MergeBottomUIAction::CDFree);
  }
  TLog::InfoClick(ItemConfig::GetMergeItemStringId(*item), MergeBottomUIAction::BubbleFree);
  Bubbles::OpenBubble(board, *item, CDEnd::Free);
}

}  // namespace game
