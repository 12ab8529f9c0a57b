#include "game/merge/board/rules/boxes/MergeItemUtils.h"

#include <algorithm>
#include <set>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/saving/ProxyManager.h"

namespace game::MergeItemUtils {
namespace {

// Reads the values of one item type, from level 1 on.
void Read(const DRMergeBox& row, const std::string& family, int type, std::vector<ItemValue>& values) {
  const int count = BoxConfig::CountLevels(family);
  for (int level = 1; level <= count; ++level) {
    const auto value = BoxConfig::GetLevelValue(row, family + (level < 10 ? "0" : "") + engine::ToText(level));
    if (value) values.push_back({type, level, *value});
  }
}

// Reads those of several types. Their families are numbered: "V3_", "V4_" and so on.
void Read(const DRMergeBox& row, char letter, int first, const std::vector<int>& types,
          std::vector<ItemValue>& values) {
  for (const int type : types) Read(row, letter + engine::ToText(first++) + "_", type, values);
}

// Returns the type of the box that the player taps for the item. If the item's own box comes out of another box, that
// is the outer one. 0 if there is none.
int BoxTypeOf(int itemType) {
  const int box = BoxItemRules::GetBoxTypeByItemType(itemType);
  const int outer = BoxItemRules::GetBoxTypeByItemType(box);
  return outer != 0 ? outer : box;
}

engine::PerRun<std::set<int>> withoutBox;

// Logs an error once per type, since orders ask again whenever they are shown.
void LogMissingBox(int itemType) {
  if (!withoutBox->insert(itemType).second) return;
  engine::Log::Error(engine::Format("GetItemCurrentValue() failed to get box type for item type {0}", itemType));
}

}  // namespace

float GetItemCurrentValue(int itemType, int itemLevel) {
  if (itemType == MergeItemType::Empty || IsPackedItem(itemType)) return 0;  // processed items don't come out of boxes
  const int boxType = BoxTypeOf(itemType);
  if (boxType == 0) {
    LogMissingBox(itemType);
    return 0;
  }
  const DRMergeBox* box = BoxConfig::GetMergeBox(GetBoxConfigIds(boxType));
  const DRMergeItem* item = ItemConfig::GetMergeItem(itemType, itemLevel);
  if (!box || DataTableUtils::IsConfigNull(item, itemType, itemLevel)) return 0;
  const std::vector<ItemValue> values = ParseBoxRow(boxType, *box, item->Rare);
  const auto found = std::find_if(values.begin(), values.end(),
                                  [=](const ItemValue& one) { return one.type == itemType && one.level == itemLevel; });
  return found == values.end() ? 0 : found->value;
}

float GetItemCurrentValue(std::string_view configId) {
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  return DataTableUtils::IsConfigNull(item, configId) ? 0 : GetItemCurrentValue(item->ItemType, item->Level);
}

float GetItemCurrentTotalValue(const std::vector<std::string>& configIds) {
  float total = 0;
  for (const std::string& configId : configIds) total += GetItemCurrentValue(configId);
  return total;
}

float GetItemCurrentTotalValue(std::string_view needItems) {
  std::string ids(needItems);
  std::replace(ids.begin(), ids.end(), ';', ',');
  std::vector<std::string> parts = engine::Split(ids, ',');
  std::erase(parts, "");
  return GetItemCurrentTotalValue(parts);
}

std::vector<std::pair<int, int>> FilterAllItem(const std::function<bool(int type, int level)>& filter) {
  std::vector<std::pair<int, int>> found;
  const auto consider = [&](int type, int level) {
    if (filter(type, level)) found.emplace_back(type, level);
  };
  const MergeModel& owned = ProxyManager::Get<MergeProxy>()->Model();
  for (const MergeItemModel& cell : owned.items) {
    if (cell.HasUsableItem()) consider(cell.itemStatus->itemType, cell.itemStatus->itemLevel);
  }
  for (const ItemRecord& item : owned.storedItems) consider(item->itemType, item->itemLevel);
  for (const DRMergeItem* row : ItemRules::WaitingItems()) consider(row->ItemType, row->Level);
  return found;
}

std::string GetBoxConfigIds(int boxType) {
  const int level = ProxyManager::Get<MergeProxy>()->GetItemMaxLevelAll(boxType);
  const DRMergeItem* row = level > 0 ? ItemConfig::GetMergeItem(boxType, level) : nullptr;
  return row ? row->ConfigId : "";
}

std::vector<ItemValue> ParseBoxRow(int boxType, const DRMergeBox& row, bool rare) {
  const BoxItemRules::BoxItemInfo& info = BoxItemRules::InfoOf(boxType);
  std::vector<ItemValue> values;
  if (rare) {
    Read(row, 'V', 3, info.rareItemTypes, values);
    Read(row, 'A', 2, info.subRareItemTypes, values);
  } else {
    Read(row, "V2_", info.normalItemType, values);
    if (info.subItemType != 0) Read(row, "A1_", info.subItemType, values);
  }
  return values;
}

}  // namespace game::MergeItemUtils
