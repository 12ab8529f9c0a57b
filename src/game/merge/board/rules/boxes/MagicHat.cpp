#include "game/merge/board/rules/boxes/MagicHat.h"

#include <algorithm>
#include <set>

#include "engine/base/run/Random.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/BoxDraw.h"

namespace game::Boxes {
namespace {

std::set<int> KindsOfBoxesOn(const std::vector<MergeItemModel>& cells) {
  std::set<int> kinds;
  for (const MergeItemModel& cell : cells) {
    const int type = cell.itemStatus->itemType;
    if (!cell.blocked && type > MergeItemType::Empty && type < MergeItemType::BoxTypeMax) kinds.insert(type);
  }
  return kinds;
}

// Returns the item types that the highest level of each box gives, without currencies and tools.
std::set<int> KindsFrom(const std::set<int>& boxes, bool boxesInOrder) {
  std::set<int> kinds;
  for (int type : boxes) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(type, ItemConfig::GetMaxLevel(type));
    const DRMergeBox* box = item ? BoxConfig::GetMergeBox(item->ConfigId) : nullptr;
    if (!box) continue;
    for (const std::string& id : GetBoxCreatedItems(*box, boxesInOrder)) {
      const DRMergeItem* given = ItemConfig::GetMergeItem(id);
      if (given && (given->ItemType < MergeItemType::Cash || given->ItemType > MergeItemType::MagicBall)) {
        kinds.insert(given->ItemType);
      }
    }
  }
  return kinds;
}

struct Levels {
  int lowest, highest;
};
// Returns the range of levels to draw from. The caller also excludes the highest level of each type.
Levels LevelsOf(int hatLevel, bool rare) {
  if (hatLevel == 1) return rare ? Levels{3, 3} : Levels{5, 7};
  return rare ? Levels{3, 4} : Levels{7, 8};
}

}  // namespace

const DRMergeItem* PickMergItemFormMagicHat(const MergeItemStatusModel& hat, const std::vector<MergeItemModel>& cells,
                                            bool boxesInOrder) {
  const std::set<int> kinds = KindsFrom(KindsOfBoxesOn(cells), boxesInOrder);
  const auto rows = All<DRMergeItem>([&](const DRMergeItem& row) {
    const Levels levels = LevelsOf(hat.itemLevel, row.Rare);
    const int highest = std::min(ItemConfig::GetMaxLevel(row.ItemType) - 1, levels.highest);
    return kinds.contains(row.ItemType) && row.Level >= levels.lowest && row.Level <= highest;
  });
  return rows.empty() ? nullptr : rows[engine::Random::Instance().Range(0, static_cast<int>(rows.size()))];
}

}  // namespace game::Boxes
