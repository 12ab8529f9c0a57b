/*
 * Answers questions about the items on a board without changing anything. Each look-up combines a
 * few small tests on a cell with a helper that returns the first match, all matches or the match
 * with the highest level. The results point into the board's own cell list, so they are only good
 * while that list keeps its size, and they show whatever the cell holds later.
 */
#include <algorithm>

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/data/FindRow.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"

// The board's look-ups for items. They go through the cells row by row, from the top left.
namespace game {
namespace {

using Cell = Board::Cell;

bool HasItem(const Cell& cell) {
  return !cell.blocked && !cell.IsEmpty();
}
bool HasMovableItem(const Cell& cell) {
  return HasItem(cell) && cell.itemStatus->itemMoveable;
}

// Any level below 1 works as a wildcard: type 7 with level 0 matches both level 1 and level 9 of
// that type. The list searches below compare levels directly instead.
bool HasLevel(const MergeItemStatusModel& item, int type, int level) {
  return item.itemType == type && (level < 1 || item.itemLevel == level);
}

template <class Test>
Cell* FirstOf(std::vector<Cell>& cells, const Test& test) {
  const auto found = std::find_if(cells.begin(), cells.end(), test);
  return found == cells.end() ? nullptr : &*found;
}

template <class Test>
std::vector<Cell*> AllOf(std::vector<Cell>& cells, const Test& test) {
  std::vector<Cell*> found;
  for (Cell& cell : cells) {
    if (test(cell)) found.push_back(&cell);
  }
  return found;
}

// Among equal levels the earliest cell wins: of levels 2, 5 and 5 it is the first 5. An empty list
// gives nullptr.
Cell* HighestOf(const std::vector<Cell*>& cells) {
  const auto best = std::max_element(cells.begin(), cells.end(), [](const Cell* a, const Cell* b) {
    return a->itemStatus->itemLevel < b->itemStatus->itemLevel;
  });
  return best == cells.end() ? nullptr : *best;
}

}  // namespace

// Grey items count here, unlike in FindMovableItemByType.
Cell* Board::FindMergeItemByType(int type, int level) {
  return FirstOf(Cells(), [=](const Cell& cell) { return HasItem(cell) && HasLevel(*cell.itemStatus, type, level); });
}

Cell* Board::FindMovableItemByType(int type, int level) {
  return FirstOf(Cells(),
                 [=](const Cell& cell) { return HasMovableItem(cell) && HasLevel(*cell.itemStatus, type, level); });
}

std::vector<Cell*> Board::FindMovableItemsByType(int type) {
  return AllOf(Cells(), [=](const Cell& cell) { return cell.HasUsableItem() && cell.itemStatus->itemType == type; });
}

std::vector<Cell*> Board::FindMovableItemsByType(int type, int level, bool ignoreBubble) {
  return AllOf(Cells(), [=](const Cell& cell) {
    // The record is dereferenced before the cell is tested, so even empty and locked cells must
    // have one.
    const MergeItemStatusModel& item = *cell.itemStatus;
    return HasMovableItem(cell) && (ignoreBubble || !item.itemBubble) && item.itemType == type &&
           item.itemLevel == level;
  });
}

std::vector<Cell*> Board::FindMovableItemsByConfigId(std::string_view configId, bool ignoreBubble) {
  return AllOf(Cells(), [=](const Cell& cell) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    return HasMovableItem(cell) && (ignoreBubble || !item.itemBubble) &&
           ItemConfig::GetMergeItemStringId(item) == configId;
  });
}

bool Board::HasDuplicatedItem(const Cell& cell) {
  const std::vector<Cell*> same = FindMovableItemsByType(cell.itemStatus->itemType, cell.itemStatus->itemLevel);
  // Cells are compared by address, so the argument has to be the board's own cell. A copy would
  // find its original and take it for a duplicate.
  return std::any_of(same.begin(), same.end(), [&](const Cell* one) { return one != &cell; });
}

Cell* Board::FindMergeItemInCD(int type, int level) {
  return FirstOf(Cells(), [=](const Cell& cell) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    return HasMovableItem(cell) && item.itemType == type && item.itemLevel == level &&
           Cooldowns::IsItemCoolingDownRuntime(item);
  });
}

Cell* Board::FindMergeItemMaxLevel(int type) {
  return HighestOf(FindMovableItemsByType(type));
}

Cell* Board::FindMergeItemMaxLevelUnlock() {
  return HighestOf(AllOf(Cells(), [](const Cell& cell) { return HasItem(cell) && !cell.itemStatus->itemMoveable; }));
}

std::vector<std::string> Board::GetItemsForTinyOrder() {
  constexpr int kLowest = 3, kHighest = 5;
  std::vector<std::string> ids;
  for (const Cell& cell : Cells()) {
    const MergeItemStatusModel& box = *cell.itemStatus;
    // This range includes both ends and depends on the order of the item types.
    const bool isSpecial = box.itemType >= MergeItemType::CashBox && box.itemType <= MergeItemType::Packer;
    // The tests run from left to right, so a row is only looked up for an ordinary box in an
    // unlocked cell. Grey boxes count too.
    const DRMergeBox* row =
        HasItem(cell) && ItemRules::IsBox(box) && !isSpecial ? BoxConfig::GetMergeBox(box) : nullptr;
    // Only the first id in CreatedItems decides the chain: a box that lists items of two chains
    // adds the levels of the first one alone.
    const DRMergeItem* first = row ? ItemConfig::GetMergeItem(engine::Split(row->CreatedItems, ',').front()) : nullptr;
    if (!first) continue;
    for (const DRMergeItem* item : All<DRMergeItem>([=](const DRMergeItem& one) {
           return one.ItemType == first->ItemType && one.Level >= kLowest && one.Level <= kHighest;
         })) {
      // Two boxes with the same chain would otherwise add its ids twice.
      if (!engine::Contains(ids, item->ConfigId)) ids.push_back(item->ConfigId);
    }
  }
  return ids;
}

}  // namespace game
