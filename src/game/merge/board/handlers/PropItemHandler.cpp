#include "game/merge/board/handlers/PropItemHandler.h"

#include <string_view>

#include "engine/base/run/Log.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/player/energy/PowerProxy.h"

namespace game {
namespace {

using Cell = Board::Cell;
using Drop = DropResult::What;

// ---- scissors

// Returns what the item is cut into, or nullptr if it has the lowest level.
const DRMergeItem* PieceOf(const MergeItemStatusModel& item) {
  return item.itemLevel > 1 ? ItemConfig::GetMergeItem(item.itemType, item.itemLevel - 1) : nullptr;
}

// Returns whether the item can be moved, is in no bubble, isn't cooling down and holds no other item.
bool IsIdle(const MergeItemStatusModel& item) {
  const bool coolsDown = Cooldowns::IsItemCoolingDownRuntime(item);
  return item.itemMoveable && !item.itemBubble && !coolsDown && item.processingItemId.empty();
}

DropResult HandleUsePropScissors(Board& board, Cell& from, Cell& to) {
  const DRMergeItem* piece = PieceOf(*to.itemStatus);
  if (!piece) return {Drop::TooSmall};
  ItemReports::ReportCost(*from.itemStatus, TLog::ChessUseScene::OnUse);
  ItemReports::ReportCost(*to.itemStatus, TLog::ChessUseScene::OnClip);
  board.Remove(from);
  const ItemRecord whole = board.Remove(to);
  DropResult result{Drop::Cut};
  for (MergeItemModel*& place : result.pieces) {
    place = PlaceNewItem(board, to, *whole, *piece).cell;
    TLog::ItemGetNew(piece->ConfigId, piece->BigType, TDGetSourceKey::ResBox, ItemConfig::GetMergeItemStringId(*whole));
  }
  board.Changed();
  return result;
}

// ---- the accelerator

// Returns whether the accelerator works on this item: a plain or special box that is cooling down or in a bubble, which
// then opens.
bool IsAcceleratorTargetItem(const MergeItemStatusModel& item) {
  constexpr std::string_view kBox = "1", kSpecialBox = "7";
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  return row && (row->BigType == kBox || row->BigType == kSpecialBox) && Cooldowns::IsItemCoolingDownRuntime(item);
}

DropResult HandleUsePropAccelerator(Board& board, Cell& from, MergeItemStatusModel& box) {
  if (!IsAcceleratorTargetItem(box)) return {Drop::NoCooldown};
  ItemReports::ReportCost(*from.itemStatus, TLog::ChessUseScene::OnUse, Cooldowns::GetBoxClickInfo(box));
  constexpr auto kReason = Cooldowns::CDEnd::Accelerator;
  box.itemBubble ? Bubbles::OpenBubble(board, box, kReason) : Cooldowns::EndCD(box, kReason);
  board.Remove(from);
  return {Drop::Accelerated};
}

// ---- unlimited energy

// Parses "30", also with one other character before and after it. Returns 0 for anything else.
int GetConfigData(std::string_view data) {
  const auto isDigit = [](char sign) { return sign >= '0' && sign <= '9'; };
  if (!data.empty() && !isDigit(data.front())) data.remove_prefix(1);
  if (!data.empty() && !isDigit(data.back())) data.remove_suffix(1);
  return engine::ParseOr(data, 0);
}

int MinutesOf(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  const int minutes = row ? GetConfigData(row->Data) : 0;
  if (row && minutes < 1) engine::Log::Error(row->ConfigId + ": its Data \"" + row->Data + "\" has no minutes");
  return minutes;
}

}  // namespace

DropResult PropItemHandler::OnItemOverlapped(Board& board, Cell& from, Cell& to) const {
  const int type = from.itemStatus->itemType;
  MergeItemStatusModel& target = *to.itemStatus;
  if (!IsPropItem(target.itemType)) {
    if (type == MergeItemType::Scissors && IsIdle(target)) return HandleUsePropScissors(board, from, to);
    if (type == MergeItemType::Accelerator) return HandleUsePropAccelerator(board, from, target);
  }
  return NormalItemHandler::OnItemOverlapped(board, from, to);
}

TapResult PropItemHandler::OnItemClicked(Board&, Cell& cell) const {
  const MergeItemStatusModel& item = *cell.itemStatus;
  const bool worksAlone = item.itemType == MergeItemType::InfinitePower && !item.itemBubble;
  if (!worksAlone || MinutesOf(item) < 1) return {};
  return {TapResult::What::NeedsConfirmation, cell.itemStatus, &cell};
}

bool HandleUsePropInfinitePower(Board& board, const ItemRecord& item) {
  Cell* cell = board.FindMergeSlot(item);
  if (!cell) return false;
  const ItemRecord used = board.Remove(*cell);
  Power().AddInfinitePower(MinutesOf(*used) * TimeUtils::MinuteSeconds);
  return true;
}

}  // namespace game
