/*
 * Answers look-ups of items, boxes and orders from one holder of indices per table, so that no
 * search through the rows is needed. Items can be found by config id or by type and level; the
 * highest level of each type is collected along with them. An item on the board is known by type
 * and level, so its item row is found first, and the config id in that row leads to the box row.
 */
#include "game/merge/board/rows/GameConfig.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "game/data/DataTableUtils.h"
#include "game/data/RowsBy.h"
#include "game/merge/board/rows/BoxItemRules.h"

namespace game {
namespace {

// Puts the type above the lower 32 bits, so different pairs can't share a key: type 2 with level 3
// gives 2 * 4294967296 + 3 = 8589934595. The type must be widened before the shift, as an int
// can't be shifted by 32 bits. MakeItemTypeLevelId() is no substitute, since there type 1 with
// level 100 equals type 2 with level 0.
constexpr int64_t TypeAndLevel(int type, int level) {
  constexpr int kBits = 32;
  return (int64_t{type} << kBits) + level;
}

struct ItemRows {
  RowsBy<DRMergeItem, std::string_view> byConfigId{
      [](const DRMergeItem& row) -> std::string_view { return row.ConfigId; },
      [](const DRMergeItem& row) { return "ItemConfig Duplicate Item ConfigId " + row.ConfigId; }};
  RowsBy<DRMergeItem, int64_t> byTypeAndLevel{
      [](const DRMergeItem& row) { return TypeAndLevel(row.ItemType, row.Level); },
      [](const DRMergeItem& row) {
        return engine::Format("ItemConfig Duplicate Item Type Level, type: {0}, level: {1}", row.ItemType, row.Level);
      }};
  std::unordered_map<int, int> maxLevels;

  ItemRows() {
    for (const DRMergeItem* row : All<DRMergeItem>()) {
      // A new type starts at 0 here; GetMaxLevel() raises that to 1 where needed.
      int& highest = maxLevels[row->ItemType];
      highest = std::max(highest, row->Level);
    }
  }
};
struct BoxRows : RowsBy<DRMergeBox, std::string_view> {
  BoxRows()
      : RowsBy([](const DRMergeBox& row) -> std::string_view { return row.ConfigId; },
               [](const DRMergeBox& row) { return "BoxConfig Duplicate Box ConfigId " + row.ConfigId; }) {}
};
struct OrderRows : RowsBy<DRMergeOrder, int> {
  OrderRows()
      : RowsBy(
            [](const DRMergeOrder& row) { return row.OrderId; },
            [](const DRMergeOrder& row) { return engine::Format("OrderConfig Duplicate Order Id {0}", row.OrderId); }) {
  }
};

engine::PerRun<ItemRows> items;
engine::PerRun<BoxRows> boxes;
engine::PerRun<OrderRows> orders;

}  // namespace

void GameConfig::Init() {
  *items;
  // This resolves config ids through the item index, so it comes after the items.
  BoxItemRules::Init();
  *orders;
  *boxes;
}

const DRMergeItem* ItemConfig::GetMergeItem(std::string_view configId) {
  return items->byConfigId.Get(configId);
}

const DRMergeItem* ItemConfig::GetMergeItem(int itemType, int itemLevel) {
  return items->byTypeAndLevel.Get(TypeAndLevel(itemType, itemLevel));
}

const std::string& ItemConfig::GetMergeItemStringId(const MergeItemStatusModel& item) {
  // Static, because the caller gets a reference that must outlive this call.
  static const std::string none;
  const DRMergeItem* row = GetMergeItem(item);
  return row ? row->ConfigId : none;
}

int ItemConfig::GetMaxLevel(int itemType) {
  const auto found = items->maxLevels.find(itemType);
  return found == items->maxLevels.end() ? 1 : std::max(found->second, 1);
}

const engine::Sprite* GetItemBoardSprite(int itemType, int itemLevel) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(itemType, itemLevel);
  // Calls the overload that takes a row, not this function again.
  return DataTableUtils::IsConfigValid(row, itemType, itemLevel) ? GetItemBoardSprite(row) : nullptr;
}

const engine::Sprite* GetItemUISprite(int itemType, int itemLevel) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(itemType, itemLevel);
  return DataTableUtils::IsConfigValid(row, itemType, itemLevel) ? GetItemUISprite(row) : nullptr;
}

const engine::Sprite* GetItemUISprite(const std::string& configId) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
  return DataTableUtils::IsConfigValid(row, configId) ? GetItemUISprite(row) : nullptr;
}

const DRMergeBox* BoxConfig::GetMergeBox(std::string_view configId) {
  return boxes->Get(configId);
}

const DRMergeBox* BoxConfig::GetMergeBox(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  // An item that is no box has an item row but no box row, which also gives nullptr.
  return row ? GetMergeBox(row->ConfigId) : nullptr;
}

const DRMergeOrder* OrderConfig::Get(int orderId) {
  return orders->Get(orderId);
}

}  // namespace game
