#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/ItemSprites.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// Finds table rows by the keys that the rules use. Look-ups return nullptr if nothing matches. As they are very
/// frequent, an index is built on first use; that throws if the tables are not loaded yet.
namespace game {

namespace GameConfig {
/// Builds the indices now, so that duplicate keys are logged at the start.
void Init();
}  // namespace GameConfig

namespace ItemConfig {
const DRMergeItem* GetMergeItem(std::string_view configId);
const DRMergeItem* GetMergeItem(int itemType, int itemLevel);
inline const DRMergeItem* GetMergeItem(const MergeItemStatusModel& item) {
  return GetMergeItem(item.itemType, item.itemLevel);
}
/// Returns one number for both.
constexpr int MakeItemTypeLevelId(int itemType, int itemLevel) {
  return itemType * 100 + itemLevel;
}
/// Returns "" for an item that the table doesn't know.
const std::string& GetMergeItemStringId(const MergeItemStatusModel& item);
/// Returns the highest level of this item type, at least 1.
int GetMaxLevel(int itemType);
}  // namespace ItemConfig

// The pictures of items, see ItemSprites.h. An item that the table doesn't know is reported and has none

const engine::Sprite* GetItemBoardSprite(int itemType, int itemLevel);
const engine::Sprite* GetItemUISprite(int itemType, int itemLevel);
const engine::Sprite* GetItemUISprite(const std::string& configId);

namespace BoxConfig {
const DRMergeBox* GetMergeBox(std::string_view configId);
const DRMergeBox* GetMergeBox(const MergeItemStatusModel& item);
// An experiment changes these values, so never read them from their columns
const std::vector<int>& GetBoxCreatedItemsWeight(const DRMergeBox& box, bool isInOrder);
/// Returns how many items the box gives before it disappears. 0 means no limit; a negative number means none.
int GetBoxLife(const DRMergeBox& box);
/// Returns how many levels the row lists of a family such as "V2_". Its columns are "V2_01", "V2_02" and so on.
int CountLevels(std::string_view family);
/// Returns the value in a column such as "V2_01". Logs an error and returns nullopt if there is no such column.
std::optional<float> GetLevelValue(const DRMergeBox& box, const std::string& column);
}  // namespace BoxConfig

namespace OrderConfig {
const DRMergeOrder* Get(int orderId);
}  // namespace OrderConfig

}  // namespace game
