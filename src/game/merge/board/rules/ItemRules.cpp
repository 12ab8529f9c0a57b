#include "game/merge/board/rules/ItemRules.h"

#include <algorithm>
#include <cstdlib>

#include "game/data/DataTableUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/saving/ProxyManager.h"

namespace game::ItemRules {
namespace {

MergeModel& Owned() {
  return ProxyManager::Get<MergeProxy>()->Model();
}

}  // namespace

bool IsBox(const DRMergeItem& row) {
  constexpr std::string_view kBoxes = "1";
  if (row.ItemType < MergeItemType::BoxTypeMax) return true;
  for (std::string_view left = row.BigType; !left.empty();) {
    const size_t end = std::min(left.find(','), left.size());
    if (left.substr(0, end) == kBoxes) return true;
    left.remove_prefix(std::min(end + 1, left.size()));
  }
  return false;
}

bool IsBox(const MergeItemStatusModel& item) {
  if (item.IsEmpty()) return false;
  if (item.itemType < MergeItemType::BoxTypeMax) return true;
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  return row && IsBox(*row);
}

bool IsMaxLevel(const MergeItemStatusModel& item) {
  return item.itemLevel > 1 && item.itemLevel == ItemConfig::GetMaxLevel(item.itemType);
}

std::string_view GetSeriesName(std::string_view configId) {
  return configId.substr(0, configId.find('_'));
}

int GetItemPowerByLevel(int level) {
  constexpr int kHighest = 31;
  return level < 1 ? 0 : 1 << (std::min(level, kHighest) - 1);
}

const DRMergeItem* FindNearestInPrice(const std::vector<std::string>& configIds, int diamonds) {
  const DRMergeItem* nearest = nullptr;
  for (const std::string& configId : configIds) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
    if (!row) continue;
    if (!nearest || std::abs(row->DiamondPrice - diamonds) < std::abs(nearest->DiamondPrice - diamonds)) nearest = row;
  }
  return nearest;
}

// ---- comparing worth

std::vector<const DRMergeItem*> WaitingItems() {
  std::vector<const DRMergeItem*> rows;
  for (const std::string& configId : BoardHooks::Instance().WaitingRewards()) {
    if (const DRMergeItem* row = ItemConfig::GetMergeItem(configId)) rows.push_back(row);
  }
  return rows;
}

std::vector<const DRMergeItem*> SearchAllMergeItems(int type, const ItemTest& test, bool withGreyOnes) {
  std::vector<const DRMergeItem*> found;
  const auto add = [&](const DRMergeItem* row) {
    if (row && row->ItemType == type && (!test || test(*row))) found.push_back(row);
  };
  for (const MergeItemModel& cell : Owned().items) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (item.itemType == type && (item.itemMoveable || withGreyOnes)) add(ItemConfig::GetMergeItem(item));
  }
  for (const DRMergeItem* row : WaitingItems()) add(row);
  for (const ItemRecord& item : Owned().storedItems) add(ItemConfig::GetMergeItem(*item));
  return found;
}

bool AllItemsCanMerge(std::string_view configId) {
  const DRMergeItem* wanted = ItemConfig::GetMergeItem(configId);
  if (DataTableUtils::IsConfigNull(wanted, configId)) return false;
  int64_t worth = 0;
  const auto fits = [&](const DRMergeItem& row) { return row.Level <= wanted->Level; };
  for (const DRMergeItem* row : SearchAllMergeItems(wanted->ItemType, fits)) worth += GetItemPowerByLevel(row->Level);
  return worth >= GetItemPowerByLevel(wanted->Level);
}

bool HasEnoughStoryItem(std::string_view configId) {
  const DRMergeItem* wanted = ItemConfig::GetMergeItem(configId);
  if (DataTableUtils::IsConfigNull(wanted, configId)) return false;
  int64_t worth = 0;
  const auto add = [&](const MergeItemStatusModel& item) {
    if (item.itemType == wanted->ItemType) worth += GetItemPowerByLevel(item.itemLevel);
  };
  for (const MergeItemModel& cell : Owned().items) add(*cell.itemStatus);
  for (const ItemRecord& item : Owned().storedItems) add(*item);
  return worth >= GetItemPowerByLevel(wanted->Level);
}

// ---- what orders take

int FindMergeItemNumInItems(std::string_view configId) {
  const std::vector<MergeItemModel>& cells = Owned().items;
  return static_cast<int>(std::count_if(cells.begin(), cells.end(), [&](const MergeItemModel& cell) {
    return cell.HasUsableItem() && ItemConfig::GetMergeItemStringId(*cell.itemStatus) == configId;
  }));
}

int FindOrderedItemsContainStoredNum(std::string_view configId) {
  const std::vector<ItemRecord>& stored = Owned().storedItems;
  const auto isSuch = [&](const ItemRecord& item) { return ItemConfig::GetMergeItemStringId(*item) == configId; };
  return FindMergeItemNumInItems(configId) + static_cast<int>(std::count_if(stored.begin(), stored.end(), isSuch));
}

ItemRecord GetStoredItems(std::string_view configId, int number) {
  for (const ItemRecord& item : Owned().storedItems) {
    if (ItemConfig::GetMergeItemStringId(*item) == configId && --number == 0) return item;
  }
  return nullptr;
}

std::vector<std::string> AllNeededItems() {
  std::vector<std::string> needed = BoardHooks::Instance().NeededItems();
  const std::vector<std::string> byLetter = BoardHooks::Instance().NeededByLetter();
  needed.insert(needed.end(), byLetter.begin(), byLetter.end());
  return needed;
}

StoredNeeds GetNeedStoredItems(const std::vector<std::string>& needed) {
  engine::OrderedMap<std::string, int> counts;
  for (const std::string& configId : needed) ++counts[configId];
  StoredNeeds result;
  for (const auto& [configId, count] : counts) {
    const int missing = count - FindMergeItemNumInItems(configId);
    if (missing < 1) continue;
    if (!GetStoredItems(configId, missing)) {
      result.hasDone = false;
      break;
    }
    result.needs.insert(result.needs.end(), missing, configId);
  }
  return result;
}

ItemRecord RemoveStoredItems(std::string_view configId) {
  const ItemRecord found = GetStoredItems(configId, 1);
  if (!found) return nullptr;
  std::erase(Owned().storedItems, found);
  ProxyManager::Get<MergeProxy>()->Save();
  return found;
}

}  // namespace game::ItemRules
