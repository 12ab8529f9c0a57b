#include "game/merge/board/records/Repairs.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "game/data/DataTableABExtension.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Items.h"
#include "game/player/days/UserLTManager.h"

namespace game::Repairs {
namespace {

constexpr int kOldBoxes[] = {MergeItemType::CashBox, MergeItemType::EnergyChest, MergeItemType::GemPack};

/// By level.
std::map<int, int> FormerLives() {
  constexpr int kRow = 13;
  std::map<int, int> lives;
  for (const Vector2Int& pair : DataTableUtils::ParseVector2IntArray(RequireRow<DRCommonConfig>(kRow).Data, ';', '-')) {
    lives[pair.x] = pair.y;
  }
  return lives;
}

void Rescale(MergeItemStatusModel& item, int formerLife) {
  constexpr int kHighestLevel = 3;
  item.itemLevel = std::min(item.itemLevel, kHighestLevel);
  item.isChangeData = true;
  const DRMergeBox* box = BoxConfig::Get(item);
  if (DataTableUtils::IsConfigNull(box, item.itemType, item.itemLevel) || formerLife < 1) return;
  const float newLife = static_cast<float>(DataTableABExtension::GetBoxLife(*box));
  item.boxLifeDamage = static_cast<int>(std::floor(static_cast<float>(item.boxLifeDamage) * newLife / formerLife));
}

bool IsFormerTool(const DRMergeItem& row) {
  constexpr int kLastVersionWithThem = 199;
  constexpr std::string_view kSeries[] = {"K1", "K2", "K3", "K4"};
  const std::string_view series = MergeGameUtility::GetSeriesName(row.ConfigId);
  return std::find(std::begin(kSeries), std::end(kSeries), series) != std::end(kSeries) &&
         UserLTManager::GetActivateVersionInt() > kLastVersionWithThem;
}

bool IsUnknown(const MergeItemStatusModel& item) {
  if (item.IsEmpty()) return false;
  const DRMergeItem* row = ItemConfig::Get(item);
  return DataTableUtils::IsConfigNull(row, item.itemType, item.itemLevel) || IsFormerTool(*row);
}

bool RemoveUnknown(std::vector<ItemRecord>& stored) {
  return std::erase_if(stored, [](const ItemRecord& item) { return !item || item->IsEmpty() || IsUnknown(*item); }) > 0;
}

}  // namespace

bool RescaleOldBoxes(std::vector<MergeItemModel>& cells) {
  bool changed = false;
  std::map<int, int> formerLives;
  for (const MergeItemModel& cell : cells) {
    MergeItemStatusModel& item = *cell.itemStatus;
    if (std::find(std::begin(kOldBoxes), std::end(kOldBoxes), item.itemType) == std::end(kOldBoxes)) continue;
    // All of them were done together.
    if (item.isChangeData) break;
    if (!changed) formerLives = FormerLives();
    Rescale(item, formerLives[item.itemLevel]);
    changed = true;
  }
  return changed;
}

void RemoveRetiredItems(std::vector<MergeItemModel>& cells) {
  for (MergeItemModel& cell : cells) {
    const int type = cell.itemStatus->itemType;
    if (type == MergeItemType::Gold || type == MergeItemType::Batterfly) cell.Take();
  }
}

bool RemoveUnknownItems(MergeModel& model) {
  bool removed = RemoveUnknown(model.storedItems);
  removed |= RemoveUnknown(model.storedSpecialItems);
  for (MergeItemModel& cell : model.items) {
    if (!IsUnknown(*cell.itemStatus)) continue;
    cell.Take();
    removed = true;
  }
  return removed;
}

}  // namespace game::Repairs
