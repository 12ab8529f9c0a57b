#include "game/merge/board/handlers/BoxItemHandler.h"

#include <algorithm>

#include "engine/store/Settings.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/core/TesterLog.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/boxes/StoryItemGuarantee.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using Cell = Board::Cell;
using What = TapResult::What;

constexpr const char* kFirstTreasure = "FirstUseTreasureBox";

struct Price {
  int energy = 0;
  bool doubled = false;  // the item comes one level higher, even if the tap is free
};

Price PriceOf(const DRMergeBox& row) {
  const int times = row.EnergyDouble != 0 && row.CostEnergy >= 1 ? BoardHooks::Instance().EnergyMultiple() : 1;
  return {Power().IsInInfinitePowerStatus() ? 0 : row.CostEnergy * times, times > 1};
}

// The first treasure box gives an item that an order still needs, choosing the one closest to a given value.
const DRMergeItem* TryGetTreasureFirstOpenItem() {
  const std::vector<std::string> needed = ItemRules::AllNeededItems();
  std::vector<std::string> missing = needed;
  std::erase_if(missing, [&](const std::string& configId) {
    const auto count = std::count(needed.begin(), needed.end(), configId);
    return ItemRules::GetNeedStoredItems(std::vector(count, configId)).hasDone;
  });
  return ItemRules::FindNearestInPrice(missing, DRCommonConfigHelper::TreasureBoxFirstOpenNearDiamond());
}

// Returns the item that this box must give now, whatever it holds. Usually nullptr.
const DRMergeItem* FindForcedItem(const MergeItemStatusModel& box, const DRMergeBox& row) {
  if (BoxConfig::GetBoxLife(row) == 0) return nullptr;
  if (box.itemType == MergeItemType::TreasureBox && engine::Settings::Instance().GetInt(kFirstTreasure) == 0) {
    if (const DRMergeItem* needed = TryGetTreasureFirstOpenItem()) return needed;
  }
  const std::string step = BoardHooks::Instance().GuideStep();
  return step == "EnergyCheastGuide_S1" || step == "EnergyCheastGuide_S2" ? ItemConfig::GetMergeItem("I2_01") : nullptr;
}

// Double energy raises the items that the box draws by one level, but not those that it has to give.
ItemRecord Make(const DRMergeItem& row, const MergeItemStatusModel& box, bool doubled, bool isDrawn) {
  const ItemRecord item = MakeItemFrom(box, row);
  item->createdByMagicHat = box.itemType == MergeItemType::MagicHat;
  item->itemMoveable = !item->createdByMagicHat;
  if (doubled && isDrawn) {
    item->itemLevel = std::min(row.Level + 1, ItemConfig::GetMaxLevel(row.ItemType));
    TesterLog("资源盒{0}创建了{1}级棋子，飞到棋盘上后将变化为{2}级棋子", ItemConfig::GetMergeItemStringId(box),
              row.Level, item->itemLevel);
  } else if (doubled) {
    TesterLog("既然你指定了必须要生成的棋子，那么我就不能升级呀，否则就不是你想要的了");
  }
  return item;
}

void Pay(const Price& price, const MergeItemStatusModel& box, MergeItemStatusModel& item) {
  if (price.energy < 1) return;
  const auto spent = Power().CostPower(CostPowerScene::MergeItem, price.energy, true,
                                       ItemConfig::GetMergeItemStringId(box), ItemConfig::GetMergeItemStringId(item));
  if (spent) item.SetCostEnergy(*spent);
}

// Counts the item that was given. Returns true if it was the box's last one.
bool WearOut(Board& board, Cell& cell, const DRMergeBox& row) {
  MergeItemStatusModel& box = *cell.itemStatus;
  const int life = BoxConfig::GetBoxLife(row);
  if (life == 0 || ++box.boxLifeDamage < life) return false;
  ItemReports::ReportUsed(box, TLog::ChessUseScene::OnUse);
  if (box.itemType == MergeItemType::ToolBox && StoryItemGuarantee::CheckNeedFloors()) {
    User().AddTaskCostStoryItem(ItemRules::GetItemPowerByLevel(box.itemLevel));
  }
  board.Remove(cell);
  return true;
}

What CheckTap(const MergeItemStatusModel& box, const DRMergeBox& row, const Price& price, const Cell* target) {
  if (Cooldowns::IsItemCoolingDownRuntime(box)) return What::CoolingDown;
  if (Power().PowerCount() < price.energy) return What::NoEnergy;
  const int life = BoxConfig::GetBoxLife(row);
  if (life < 0 || (life > 0 && box.boxLifeDamage >= life)) return What::Nothing;
  if (target) return What::Made;
  TLog::NoticeRemind(0);
  return What::NoCell;
}

TapResult Produce(Board& board, Cell& cell, const DRMergeBox& row, const Price& price, Cell& target) {
  const ItemRecord box = cell.itemStatus;
  const DRMergeItem* wanted = FindForcedItem(*box, row);
  const Boxes::BoxDraw draw =
      wanted ? Boxes::BoxDraw{wanted} : Boxes::PickMergeItemFromBox(*box, board.ShownInOrders(), board.Cells());
  if (!draw.item) return {};
  const bool isAtCounter = board.ServesGuests();  // boards of events neither double items nor praise rare ones
  TapResult result{What::Made, Make(*draw.item, *box, price.doubled && isAtCounter, !wanted), &target, price.energy};
  if (!isAtCounter) result.item->source = MergeItemSource::Box;
  result.isDrawn = !wanted && isAtCounter;
  result.isInOrder = draw.isInOrder;
  Pay(price, *box, *result.item);
  board.Place(result.item, &target);
  if (wanted && box->itemType == MergeItemType::TreasureBox) engine::Settings::Instance().SetInt(kFirstTreasure, 1);
  result.coolsDown = Cooldowns::CheckBoxCD(*box);
  result.bursts = WearOut(board, cell, row);
  board.Changed();
  result.drops = board.OnEnergySpent(price.energy);
  if (isAtCounter) BoardHooks::Instance().ItemMade();
  return result;
}

}  // namespace

TapResult BoxItemHandler::OnItemClicked(Board& board, Cell& box) const {
  return BoxCreate(board, box);
}

TapResult BoxItemHandler::OnAutoPull(Board& board, Cell& box) const {
  const DRMergeBox* row = BoxConfig::GetMergeBox(*box.itemStatus);
  if (!board.ServesGuests() || !row || row->IsAuto != 1 || Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus))
    return {};
  const std::vector<Cell*> around = board.FindAroundByEmptySlot(box);
  return around.empty() ? TapResult() : BoxCreate(board, box, around.front());
}

bool BoxItemHandler::CanPay(const DRMergeBox& row) {
  return Power().PowerCount() >= PriceOf(row).energy;
}

TapResult BoxItemHandler::BoxCreate(Board& board, Cell& cell, Cell* target) {
  const MergeItemStatusModel& box = *cell.itemStatus;
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (DataTableUtils::IsConfigNull(row, box.itemType, box.itemLevel) || box.itemBubble) return {};
  const Price price = PriceOf(*row);
  if (!target) target = board.FindNearByEmptySlot(cell);
  const What what = CheckTap(box, *row, price, target);
  return what == What::Made ? Produce(board, cell, *row, price, *target) : TapResult{what};
}

// ---- boxes that have to be opened first

ItemMarks TreasureBoxHandler::Marks(const MergeItemStatusModel& item) const {
  ItemMarks marks = MergeItemHandler::Marks(item);
  marks.redDot = item.boxClickTimes == 0;
  return marks;
}

TapResult TreasureBoxHandler::OnItemClicked(Board& board, Cell& box) const {
  if (Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus)) return {What::CoolingDown};
  const bool isNew = box.itemStatus->boxClickTimes == 0 && !box.itemStatus->itemBubble;
  if (!isNew) return BoxItemHandler::OnItemClicked(board, box);
  const bool coolsDown = Cooldowns::CheckBoxCD(*box.itemStatus);
  board.Save();
  TapResult result{What::CooldownStarted, box.itemStatus, &box};
  result.coolsDown = coolsDown;
  return result;
}

TapResult MagicHatHandler::OnItemClicked(Board& board, Cell& box) const {
  return Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus) ? TapResult()
                                                              : TreasureBoxHandler::OnItemClicked(board, box);
}

ItemMarks SplitItemBoxHandler::Marks(const MergeItemStatusModel& item) const {
  return MergeItemHandler::Marks(item);
}

TapResult SplitItemBoxHandler::OnItemClicked(Board& board, Cell& box) const {
  const bool opensFirst =
      BoardHooks::Instance().SplitItemGuideDone() || Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus);
  return opensFirst ? TreasureBoxHandler::OnItemClicked(board, box) : BoxItemHandler::OnItemClicked(board, box);
}

// ---- boxes at some levels only

TapResult ChangeItemHandler::OnItemClicked(Board& board, Cell& cell) const {
  return ItemRules::IsBox(*cell.itemStatus) ? BoxItemHandler::OnItemClicked(board, cell) : TapResult();
}

}  // namespace game
