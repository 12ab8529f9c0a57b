#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// Rows by the keys that the rules use. All answer none for an unknown one. They are looked for thousands of times, so
/// the keys are collected on first use, and throw while the tables are not loaded.
namespace game {

namespace GameConfig {
/// Looks through the tables now, so that the log tells at the start what stands there twice.
void Init();
}  // namespace GameConfig

namespace ItemConfig {
const DRMergeItem* Get(std::string_view configId);
const DRMergeItem* Get(int itemType, int itemLevel);
inline const DRMergeItem* Get(const MergeItemStatusModel& item) {
  return Get(item.itemType, item.itemLevel);
}
/// "" for a thing that the table does not know.
const std::string& ConfigIdOf(const MergeItemStatusModel& item);
/// The highest level of that kind; at least 1.
int GetMaxLevel(int itemType);
}  // namespace ItemConfig

namespace BoxConfig {
const DRMergeBox* Get(std::string_view configId);
const DRMergeBox* Get(const MergeItemStatusModel& item);
// An experiment changes some of them: never read these from their columns
const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& box, bool isInOrder);
/// How many items it gives before it bursts; 0 has no limit, and a negative one gives none.
int GetBoxLife(const DRMergeBox& box);
}  // namespace BoxConfig

namespace OrderConfig {
const DRMergeOrder* Get(int orderId);
}  // namespace OrderConfig

}  // namespace game
