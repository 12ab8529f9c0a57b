#include "game/merge/screens/tips/RareDrop.h"

#include <algorithm>
#include <string_view>
#include <vector>

#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/BoxDraw.h"

namespace game {
namespace {

constexpr auto kRare = "50200", kRarest = "50201";

struct BoxDrop {
  const DRMergeItem* row;
  int weight;
};

// Returns either the rare or the other items that the box gives, least likely first.
std::vector<BoxDrop> DropsOf(const DRMergeBox& box, bool isInOrder, bool rare) {
  const std::vector<std::string> ids = Boxes::GetBoxCreatedItems(box, isInOrder);
  const std::vector<int>& weights = Boxes::GetBoxCreatedItemsWeight(box, isInOrder);
  std::vector<BoxDrop> drops;
  for (size_t i = 0; i < std::min(ids.size(), weights.size()); ++i) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(ids[i]);
    if (row && row->Rare == rare) drops.push_back({row, weights[i]});
  }
  std::stable_sort(drops.begin(), drops.end(), [](const BoxDrop& a, const BoxDrop& b) { return a.weight < b.weight; });
  return drops;
}

// Returns the item's index in that list, or -1 if the box doesn't give it.
int IndexOf(const DRMergeItem& row, const std::vector<BoxDrop>& drops) {
  const auto found =
      std::find_if(drops.begin(), drops.end(), [&](const BoxDrop& drop) { return drop.row->ConfigId == row.ConfigId; });
  return found == drops.end() ? -1 : static_cast<int>(found - drops.begin());
}

// Returns the text for the least likely items, or nullptr. Items below `level` get none; neither does the rarest of
// many unless it is above `level`.
const char* TextFor(int index, int level, int shownLevel, bool ofMany) {
  if (index == 0 && ofMany) return shownLevel > level ? kRarest : nullptr;
  return index == (ofMany ? 1 : 0) && shownLevel >= level ? kRare : nullptr;
}

const char* TextForTreasure(const MergeItemStatusModel& box, const DRMergeBox& row, const MergeItemStatusModel& item) {
  const std::vector<int>& weights = BoxConfig::GetBoxCreatedItemsWeight(row, false);
  const auto found =
      std::find(box.treasureItems.begin(), box.treasureItems.end(), ItemConfig::GetMergeItemStringId(item));
  const auto index = static_cast<size_t>(found - box.treasureItems.begin());
  if (found == box.treasureItems.end() || index >= weights.size() || weights.size() < 2) return nullptr;
  std::vector<int> sorted = weights;
  std::sort(sorted.begin(), sorted.end());
  return weights[index] == sorted[1] ? kRare : weights[index] == sorted[0] ? kRarest : nullptr;
}

}  // namespace

const char* RareDropText(const MergeItemStatusModel& box, const MergeItemStatusModel& item, bool isInOrder) {
  constexpr int kRareFrom = 1, kOthersFrom = 2;
  constexpr size_t kManyRare = 2, kManyOthers = 4, kMin = 2;
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  const DRMergeItem* shown = ItemConfig::GetMergeItem(item.itemType, item.ShowLevel);
  if (!row || !shown || !item.itemMoveable) return nullptr;
  if (box.itemType == MergeItemType::TreasureBox) return TextForTreasure(box, *row, item);
  const std::vector<BoxDrop> drops = DropsOf(*row, isInOrder, shown->Rare);
  if (shown->Rare) return TextFor(IndexOf(*shown, drops), kRareFrom, shown->Level, drops.size() >= kManyRare);
  if (drops.size() < kMin) return nullptr;
  return TextFor(IndexOf(*ItemConfig::GetMergeItem(item), drops), kOthersFrom, item.ShowLevel,
                 drops.size() >= kManyOthers);
}

}  // namespace game
