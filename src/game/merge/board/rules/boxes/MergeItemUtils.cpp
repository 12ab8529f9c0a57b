#include "game/merge/board/rules/boxes/MergeItemUtils.h"

#include <algorithm>
#include <iterator>
#include <set>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/saving/ProxyManager.h"

namespace game::MergeItemUtils {
namespace {

// The columns of a box's row that list the values of one item type, from level 1 on.
struct Family {
  int (DRMergeBox::*count)() const;
  const float& (DRMergeBox::*value)(int level) const;
};
constexpr Family kCommon{&DRMergeBox::V2_Count, &DRMergeBox::GetV2_};
constexpr Family kRare[] = {{&DRMergeBox::V3_Count, &DRMergeBox::GetV3_}, {&DRMergeBox::V4_Count, &DRMergeBox::GetV4_}};
// The same for items from the boxes that it gives
constexpr Family kInnerCommon{&DRMergeBox::A1_Count, &DRMergeBox::GetA1_};
constexpr Family kInnerRare[] = {{&DRMergeBox::A2_Count, &DRMergeBox::GetA2_}};

void Read(const DRMergeBox& row, const Family& family, int type, std::vector<ItemValue>& values) {
  for (int level = 1; level <= (row.*family.count)(); ++level) {
    values.push_back({type, level, (row.*family.value)(level)});
  }
}

template <size_t N>
void Read(const DRMergeBox& row, const Family (&families)[N], const std::vector<int>& types,
          std::vector<ItemValue>& values) {
  for (size_t i = 0; i < std::min(N, types.size()); ++i) Read(row, families[i], types[i], values);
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
  const DRMergeBox* box = BoxConfig::Get(GetBoxConfigIds(boxType));
  const DRMergeItem* item = ItemConfig::Get(itemType, itemLevel);
  if (!box || DataTableUtils::IsConfigNull(item, itemType, itemLevel)) return 0;
  const std::vector<ItemValue> values = ParseBoxRow(boxType, *box, item->Rare);
  const auto found = std::find_if(values.begin(), values.end(),
                                  [=](const ItemValue& one) { return one.type == itemType && one.level == itemLevel; });
  return found == values.end() ? 0 : found->value;
}

float GetItemCurrentValue(std::string_view configId) {
  const DRMergeItem* item = ItemConfig::Get(configId);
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
  const DRMergeItem* row = level > 0 ? ItemConfig::Get(boxType, level) : nullptr;
  return row ? row->ConfigId : "";
}

std::vector<ItemValue> ParseBoxRow(int boxType, const DRMergeBox& row, bool rare) {
  const BoxItemRules::BoxItemInfo& info = BoxItemRules::InfoOf(boxType);
  std::vector<ItemValue> values;
  if (rare) {
    Read(row, kRare, info.rareItemTypes, values);
    Read(row, kInnerRare, info.subRareItemTypes, values);
  } else {
    Read(row, kCommon, info.normalItemType, values);
    if (info.subItemType != 0) Read(row, kInnerCommon, info.subItemType, values);
  }
  return values;
}

}  // namespace game::MergeItemUtils
