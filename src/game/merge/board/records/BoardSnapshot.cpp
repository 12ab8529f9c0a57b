/*
 * Describes the board for analytics in two separate forms. BoardState reduces each cell to a short
 * code and joins the codes into one JSON text, while AddTo appends one entry to a Snapshot for
 * each item that has a table row, first from the board, then from the common storage. Neither
 * changes the model, and both dereference each record without a test, so null items must have been
 * replaced before.
 */
#include "game/merge/board/records/BoardSnapshot.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"

namespace game {
namespace {

using Item = Snapshot::Item;

// The order of the tests decides: an empty cell gives "0" even while it is locked, and a lock
// hides the item beneath it.
std::string StateOf(const MergeItemModel& cell, const std::string& configId) {
  const MergeItemStatusModel& item = *cell.itemStatus;
  if (item.IsEmpty()) return "0";
  if (cell.blocked) return engine::Format("1_{0:D2}", cell.blockedLevel);
  if (item.itemMoveable) return (item.itemBubble ? "4_" : "3_") + configId;
  return (item.createdByMagicHat ? "5_" : "2_") + configId;
}

Item::Kind KindOf(const MergeItemStatusModel& item, const DRMergeItem& row) {
  if (item.itemBubble) return Item::Kind::Bubble;
  return ItemRules::IsBox(row) ? Item::Kind::Box : Item::Kind::Plain;
}

void Add(std::vector<Item>& items, const MergeItemStatusModel& item, bool locked) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  if (!row) return;
  Item& added = items.emplace_back();
  added.id = row->ConfigId;
  added.createdFrom = static_cast<int>(item.createdFrom);
  added.createdFromText = item.createdFromDesc;
  added.kind = KindOf(item, *row);
  added.locked = locked;
  added.movable = item.itemMoveable;
  added.cooldownLeft = Cooldowns::GetCoolDownTime(item);
  added.cooldownTotal = item.itemTotalCD;
  // Asked only for a box that is still cooling down; other items keep the default price.
  if (added.kind == Item::Kind::Box && added.cooldownLeft > 0) added.cooldownPrice = Cooldowns::GetBoxCDSkipCost(item);
  added.diamondPrice = row->DiamondPrice;
}

// Compares types and not levels, so a box of any level counts. Ids without a table row never
// match.
bool CanCreateFromBoxes(std::string_view item, const std::vector<std::string_view>& boxes) {
  const int origin = BoxItemRules::GetOriginBoxTypeByItemType(item);
  return std::any_of(boxes.begin(), boxes.end(), [&](std::string_view box) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(box);
    return row && row->ItemType == origin;
  });
}

}  // namespace

std::string BoardState(const std::vector<MergeItemModel>& cells, int width) {
  engine::OrderedMap<std::string, std::string> states;
  for (const MergeItemModel& cell : cells) {
    const std::string& configId = ItemConfig::GetMergeItemStringId(*cell.itemStatus);
    // An item without a config id is left out, so its number is missing from the JSON.
    if (configId.empty() && !cell.IsEmpty()) continue;
    // With a width of 7, the cell at x 2, y 1 gets the key 1 * 7 + 2 + 1 = "10".
    states[engine::ToText(cell.y * width + cell.x + 1)] = StateOf(cell, configId);
  }
  return engine::ToJson(states);
}

void AddTo(Snapshot& snapshot, const MergeModel& model) {
  for (const MergeItemModel& cell : model.items) Add(snapshot.board, *cell.itemStatus, cell.blocked);
  for (const ItemRecord& item : model.storedItems) Add(snapshot.storage, *item, false);
  snapshot.isProducedBy = CanCreateFromBoxes;
}

}  // namespace game
