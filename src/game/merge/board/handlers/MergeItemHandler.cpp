#include "game/merge/board/handlers/MergeItemHandler.h"

#include <utility>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/merge/board/handlers/BoxItemHandler.h"
#include "game/merge/board/handlers/NormalItemHandler.h"
#include "game/merge/board/handlers/ProcessorItemHandler.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/handlers/SelectItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/Merging.h"

namespace game {
namespace {

using Cell = Board::Cell;

void RecordItemCostIfShouldUpload(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  if (!row || (item.itemMoveable && row->IsUpload != 1)) return;
  using Scene = TLog::ChessUseScene;
  ItemReports::ReportCost(item, item.itemMoveable ? Scene::OnMerge : Scene::OnMergeGreyItem);
}

void ReportMerge(const Board& board, const MergeItemStatusModel& dragged, const Cell& to, const ItemRecord& merged) {
  constexpr int kByMerge = 3;
  const MergeItemStatusModel& target = *to.itemStatus;
  const std::string& targetId = ItemConfig::GetMergeItemStringId(target);
  if (!target.itemMoveable) {
    const int slot = to.SlotId(), byHat = target.createdByMagicHat;
    TLog::GreyCellMerge(slot, targetId, byHat);
    TLog::GreyCellUnlock(slot, targetId, byHat, kByMerge, 0);
  }
  RecordItemCostIfShouldUpload(dragged);
  RecordItemCostIfShouldUpload(target);
  const DRMergeItem& row = *ItemConfig::GetMergeItem(*merged);
  if (board.ServesGuests() && row.BigType != "2" && row.BigType != "3") {
    TLog::ThinkingItemGet(row.ConfigId, row.BigType, TDGetSourceKey::MergeSpecial, "");
  }
  if (row.IsUpload == 1) {
    TLog::ItemGetNew(row.ConfigId, row.BigType, TDGetSourceKey::MergeSpecial,
                     ItemConfig::GetMergeItemStringId(dragged));
  }
}

DropResult Merge(Board& board, Cell& from, Cell& to, const ItemRecord& merged) {
  ReportMerge(board, *from.itemStatus, to, merged);
  merged->boxLifeDamage = Merging::DamageAfterMerge(*merged, *from.itemStatus, *to.itemStatus);
  if (!ItemRules::IsBox(*from.itemStatus)) {
    Merging::AddCostEnergyOnMerge(*merged, *from.itemStatus, *to.itemStatus);
  }
  const ItemRecord dragged = from.Take(), target = to.Take();
  bool endsCooldown = false;
  for (const ItemRecord& item : {dragged, target}) {
    endsCooldown |= Cooldowns::IsItemCoolingDownRuntime(*item);
    Cooldowns::EndCD(*item, Cooldowns::CDEnd::Merged);
    board.OnItemRemoved(*item);
  }
  board.Place(merged, &to);
  DropResult result{DropResult::What::Merged, merged, board.RemoveSlotBlock(to)};
  result.endsCooldown = endsCooldown;
  result.extra = board.OnMerged(to, *dragged, *target);
  board.Changed();
  return result;
}

bool IsBall(const Cell& cell) {
  return cell.itemStatus->itemType == MergeItemType::MagicBall;
}

// ---- choosing the handler

template <class Handler>
const MergeItemHandler& Shared() {
  static const Handler handler;
  return handler;
}

struct HandlerOfType {
  int type;
  const MergeItemHandler& (*handler)();
};
constexpr HandlerOfType kHandlers[] = {
    {MergeItemType::MagicHat, Shared<MagicHatHandler>},    {MergeItemType::TreasureBox, Shared<TreasureBoxHandler>},
    {MergeItemType::Packer, Shared<ProcessorItemHandler>}, {MergeItemType::SelectBox, Shared<SelectItemHandler>},
    {MergeItemType::Cash, Shared<CurrencyItemHandler>},    {MergeItemType::Energy, Shared<CurrencyItemHandler>},
    {MergeItemType::Gem, Shared<CurrencyItemHandler>},     {MergeItemType::InfinitePower, Shared<PropItemHandler>},
    {MergeItemType::Scissors, Shared<PropItemHandler>},    {MergeItemType::Accelerator, Shared<PropItemHandler>},
    {MergeItemType::CatFood, Shared<CatFoodItemHandler>},  {MergeItemType::Dreamcatcher, Shared<ChangeItemHandler>},
    {MergeItemType::Fruit, Shared<ChangeItemHandler>},
};

// Boxes of several kinds at once, while these count.
bool IsSpecialBox(const MergeItemStatusModel& box) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(box);
  return row && ABTestHelper::Instance().BigTypeIsValid() && row->BigType.find(',') != std::string::npos;
}

}  // namespace

const MergeItemHandler& MergeItemHandler::Of(const MergeItemStatusModel& item) {
  for (const HandlerOfType& entry : kHandlers) {
    if (entry.type == item.itemType) return entry.handler();
  }
  if (IsPackedItem(item.itemType)) return Shared<PackedItemHandler>();
  if (!ItemRules::IsBox(item)) return Shared<NormalItemHandler>();
  if (item.itemType == MergeItemType::Jewelry) return Shared<SplitItemBoxHandler>();
  return IsSpecialBox(item) ? Shared<SpecialBoxItemHandler>() : Shared<BoxItemHandler>();
}

ItemMarks MergeItemHandler::Marks(const MergeItemStatusModel& item) const {
  ItemMarks marks;
  marks.maxLevel = ItemRules::IsMaxLevel(item);
  return marks;
}

std::string MergeItemHandler::GetItemName(const DRMergeItem& row) const {
  return LocalText(row.Name) + " LV." + engine::ToText(row.Level);
}

std::string MergeItemHandler::GetDesc(const DRMergeItem& row) const {
  return LocalText(row.Description);
}

DropResult MergeItemHandler::OnItemOverlapped(Board& board, Cell& from, Cell& to) const {
  if (const ItemRecord merged = Merging::TryMerge(*from.itemStatus, *to.itemStatus)) {
    return Merge(board, from, to, merged);
  }
  if (!to.itemStatus->itemMoveable) return {};
  std::swap(from.itemStatus, to.itemStatus);
  board.Changed();
  DropResult result{DropResult::What::Swapped};
  result.ballDidNotMerge = IsBall(from) || IsBall(to);
  return result;
}

}  // namespace game
