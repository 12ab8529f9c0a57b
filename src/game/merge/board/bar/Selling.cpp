#include "game/merge/board/bar/Selling.h"

#include <algorithm>
#include <utility>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/bar/MergeBottomUIAction.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

void ReportSale(const DRMergeItem& row, const MergeItemStatusModel& item) {
  const bool isSale = row.Price > 0;
  const auto scene = isSale ? TLog::ChessUseScene::OnSale : TLog::ChessUseScene::OnDelete;
  ItemReports::ReportUsed(item, scene);
  TLog::InfoClick(row.ConfigId, isSale ? MergeBottomUIAction::Sell : MergeBottomUIAction::Delete);
}

void ReportReturn(const DRMergeItem& row) {
  TLog::InfoClick(row.ConfigId, MergeBottomUIAction::Revert);
  TLog::ThinkingItemGet(row.ConfigId, row.BigType, TDGetSourceKey::RevertChess, "");
  TLog::ItemGetNew(row.ConfigId, row.BigType, TDGetSourceKey::RevertChess, "");
}

}  // namespace

bool CanSell(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  return row && row->ForSale && item.itemMoveable && !item.itemBubble && !TaskTerms::IsStillNeeded(item.itemType);
}

std::optional<SoldItem> SellItem(Board& board, Board::Cell& cell) {
  if (cell.blocked || !CanSell(*cell.itemStatus)) return std::nullopt;
  const DRMergeItem& row = *ItemConfig::GetMergeItem(*cell.itemStatus);
  ReportSale(row, *cell.itemStatus);
  SoldItem sold{board.Remove(cell), &cell, std::max(row.Price, 0)};
  User().AddCoin(sold.price, false, CoinTransferScene::SellMergeItem, row.ConfigId);
  return sold;
}

Board::Cell* RevertSell(Board& board, std::optional<SoldItem>& offer) {
  Board::Cell* place = offer ? board.FindNearByEmptySlot(*offer->cell) : nullptr;
  if (!place) return nullptr;
  const SoldItem sold = *std::exchange(offer, std::nullopt);
  board.Place(MakeItem(sold.item->itemType, sold.item->itemLevel, MergeItemSource::Other, TDGetSourceKey::Other),
              place);
  UserProxy& user = User();
  user.AddCoin(-std::min(sold.price, user.Model().CoinCount), true, CoinTransferScene::SellMergeItem);
  if (const DRMergeItem* row = ItemConfig::GetMergeItem(*sold.item)) ReportReturn(*row);
  board.Changed();
  return place;
}

}  // namespace game
