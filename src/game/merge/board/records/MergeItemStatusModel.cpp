/*
 * Fills in item records: energy costs, the item being processed and the basic fields of a new
 * item.
 */
#include "game/merge/board/records/MergeItemStatusModel.h"

#include <utility>

namespace game {

void MergeItemStatusModel::SetCostEnergy(const PowerSources& costs) {
  costEnergy.Clear();
  AddCostEnergy(costs);
}

void MergeItemStatusModel::AddCostEnergy(const Costs& costs) {
  for (const auto& [source, count] : costs) costEnergy[source] += count;
}

void MergeItemStatusModel::AddCostEnergy(const PowerSources& costs) {
  // The source becomes its number as text, the key that the other overload uses too, so both add
  // to the same entries.
  for (const auto& [source, count] : costs) costEnergy[engine::ToText(static_cast<int64_t>(source))] += count;
}

void MergeItemStatusModel::AddMergeItemForProcess(const std::string& configId) {
  processingItemId = configId;
  // Choosing an item doesn't start the clock. Clearing passes an empty id through here and so
  // resets the time and the skip as well.
  processingStartTime = TimeUtils::kNever;
  processingSkipped = false;
}

ItemRecord MakeItem(int type, int level, MergeItemSource source, TDGetSourceKey createdFrom,
                    std::string createdFromDesc) {
  ItemRecord item = NoItem();
  item->itemType = type;
  item->itemLevel = item->ShowLevel = level;
  item->itemMoveable = true;
  item->source = source;
  item->createdFrom = createdFrom;
  item->createdFromDesc = std::move(createdFromDesc);
  return item;
}

}  // namespace game
