#include "game/merge/board/handlers/SelectItemHandler.h"

#include "engine/store/Settings.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// The player's very first selector has a fixed offer that shows what it is good for.
std::vector<std::string> FirstOffer(int refreshes) {
  constexpr const char* kWasOpened = "FirstOpenPieceSelector";
  engine::Settings& settings = engine::Settings::Instance();
  if (settings.GetInt(kWasOpened) != 0) return Boxes::GetSelectMergeItemId(refreshes);
  settings.SetInt(kWasOpened, 1);
  return DRCommonConfigHelper::SelectBoxFirstOpenConfigIds();
}

void ReportChoice(const MergeItemStatusModel& selector, const DRMergeItem& choice) {
  ItemReports::ReportCost(selector, TLog::ChessUseScene::OnUse);
  TLog::ThinkingItemGet(choice.ConfigId, choice.BigType, TDGetSourceKey::ThreeSelectOne, "");
  TLog::ItemGetNew(choice.ConfigId, choice.BigType, TDGetSourceKey::ThreeSelectOne, "");
  TLog::ChessSelectorChoose(choice.ConfigId, selector.selectRefreshTime);
  TLog::ThinkingChessSelectorChoose(choice.ConfigId, selector.selectRefreshTime);
}

}  // namespace

TapResult SelectItemHandler::OnItemClicked(Board& board, Board::Cell& cell) const {
  MergeItemStatusModel& selector = *cell.itemStatus;
  if (selector.itemBubble) return {};
  Boxes::GetSelectMergeItemList();  // what fits now can still be offered later
  std::vector<std::string>& offer = selector.selectItems;
  if (offer.empty()) offer = FirstOffer(selector.selectRefreshTime);
  std::erase_if(offer, [](const std::string& id) { return !ItemConfig::GetMergeItem(id); });
  board.Save();
  return {offer.empty() ? TapResult::What::Nothing : TapResult::What::Offers, cell.itemStatus, &cell};
}

void RefreshOffer(Board& board, MergeItemStatusModel& selector) {
  selector.selectItems = Boxes::GetSelectMergeItemId(selector.selectRefreshTime);
  board.Save();
}

TapResult ChooseItem(Board& board, const ItemRecord& selector, const DRMergeItem& choice) {
  Board::Cell* cell = board.FindMergeSlot(selector);
  if (!cell) return {};
  ReportChoice(*selector, choice);
  const bool hasRoom = board.IsHadEmptySlot();
  if (!hasRoom) board.Remove(*cell);
  TapResult result = PlaceNewItem(board, *cell, *selector, choice);
  if (hasRoom) board.Remove(*cell);
  result.bursts = true;
  ProxyManager::Get<StatusProxy>()->Model().UsePropSave.Increase(ItemConfig::GetMergeItemStringId(*selector));
  board.Changed();
  return result;
}

}  // namespace game
