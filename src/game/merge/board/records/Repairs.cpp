/*
 * Repairs a loaded model in place, without saving it; the functions that return a bool tell the
 * caller whether to do so. Old boxes are converted once and marked, retired items and former tools
 * are removed, and items without a table row move to unknownItems until a later load finds one.
 * TakeAll does the removing for the last two repairs and notes each item's position, which
 * BringBack uses to return it.
 */
#include "game/merge/board/records/Repairs.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game::Repairs {
namespace {

constexpr int kOldBoxes[] = {MergeItemType::CashBox, MergeItemType::EnergyChest, MergeItemType::GemPack};

// Returns the former lives of boxes by their level.
std::map<int, int> FormerLives() {
  std::map<int, int> lives;
  const std::string text = DRCommonConfigHelper::FormerBoxLives();
  // A text such as "4-10;5-12" gives level 4 a life of 10 and level 5 a life of 12.
  for (const Vector2Int& pair : DataTableUtils::ParseVector2IntArray(text, ';', '-')) lives[pair.x] = pair.y;
  return lives;
}

void Rescale(MergeItemStatusModel& item, int formerLife) {
  constexpr int kHighestLevel = 3;
  item.itemLevel = std::min(item.itemLevel, kHighestLevel);
  // Set before the early return below, so a box without usable data isn't converted again either.
  item.isChangeData = true;
  const DRMergeBox* box = BoxConfig::GetMergeBox(item);
  if (DataTableUtils::IsConfigNull(box, item.itemType, item.itemLevel) || formerLife < 1) return;
  const float newLife = static_cast<float>(BoxConfig::GetBoxLife(*box));
  // With 5 of 10 uses gone and a new life of 25, the damage becomes 5 * 25 / 10 = 12.5, rounded
  // down to 12.
  item.boxLifeDamage = static_cast<int>(std::floor(static_cast<float>(item.boxLifeDamage) * newLife / formerLife));
}

bool IsUnknown(const MergeItemStatusModel& item) {
  return !item.IsEmpty() && !ItemConfig::GetMergeItem(item);
}

// Takes all matching items off the board and out of both storages. Stored ones get a cell of -1, -1.
template <class Test>
std::vector<MergeItemModel> TakeAll(MergeModel& model, Test&& test) {
  constexpr int kNowhere = -1;
  std::vector<MergeItemModel> taken;
  for (MergeItemModel& cell : model.items) {
    if (!test(*cell.itemStatus)) continue;
    // Only the position is noted. The lock stays with the board's cell, since just the item is
    // taken from it.
    taken.push_back({cell.x, cell.y});
    taken.back().itemStatus = cell.Take();
  }
  for (std::vector<ItemRecord>* stored : {&model.storedItems, &model.storedSpecialItems}) {
    std::erase_if(*stored, [&](const ItemRecord& item) {
      if (!test(*item)) return false;
      taken.push_back({kNowhere, kNowhere});
      taken.back().itemStatus = item;
      return true;
    });
  }
  return taken;
}

// A lock on the cell doesn't matter, only that it is empty. Stored items have the position -1, -1,
// which matches no cell, so they go to the common storage, whichever one they came from. Grey
// items return only to their own cell.
void BringBack(const MergeItemModel& item, MergeModel& model) {
  const auto cell = std::find_if(model.items.begin(), model.items.end(), [&](const MergeItemModel& one) {
    return one.x == item.x && one.y == item.y && one.IsEmpty();
  });
  if (cell != model.items.end()) {
    cell->itemStatus = item.itemStatus;
  } else if (item.itemStatus->itemMoveable) {
    model.storedItems.push_back(item.itemStatus);
  }
}

}  // namespace

bool RescaleOldBoxes(std::vector<MergeItemModel>& cells) {
  bool changed = false;
  std::map<int, int> formerLives;
  for (const MergeItemModel& cell : cells) {
    MergeItemStatusModel& item = *cell.itemStatus;
    if (!engine::Contains(kOldBoxes, item.itemType)) continue;
    // All boxes were converted together, so the first one tells.
    if (item.isChangeData) break;
    if (!changed) formerLives = FormerLives();
    // The former life is looked up by the old level, before Rescale lowers it. A level that isn't
    // listed yields 0, which leaves the damage as it is.
    Rescale(item, formerLives[item.itemLevel]);
    changed = true;
  }
  return changed;
}

void RemoveRetiredItems(std::vector<MergeItemModel>& cells) {
  for (MergeItemModel& cell : cells) {
    const int type = cell.itemStatus->itemType;
    if (type == MergeItemType::Gold || type == MergeItemType::Batterfly) cell.Take();
  }
}

std::vector<std::string> GetNeedDeleteMergeItem() {
  constexpr int kLastVersionWithThem = 199;
  // Version 199 still keeps the tools, 200 doesn't. An empty list matches nothing, so
  // RemoveFormerTools then takes nothing.
  if (UserLTManager::GetActivateVersionInt() <= kLastVersionWithThem) return {};
  return {"K1_01", "K1_02", "K1_03", "K2_01", "K2_02", "K2_03", "K2_04", "K2_05", "K3_01",
          "K3_02", "K3_03", "K3_04", "K3_05", "K4_01", "K4_02", "K4_03", "K4_04", "K4_05"};
}

bool RemoveFormerTools(MergeModel& model) {
  const std::vector<std::string> former = GetNeedDeleteMergeItem();
  const auto isFormer = [&](const MergeItemStatusModel& item) {
    return engine::Contains(former, ItemConfig::GetMergeItemStringId(item));
  };
  return !TakeAll(model, isFormer).empty();
}

bool SetAsideUnknownItems(MergeModel& model) {
  std::vector<MergeItemModel>& aside = model.unknownItems;
  // Items that are still unknown move to the front and stay aside; those from `known` on have a
  // table row again.
  const auto known = std::stable_partition(aside.begin(), aside.end(),
                                           [](const MergeItemModel& item) { return IsUnknown(*item.itemStatus); });
  // Copied before the erase, which would destroy them.
  const std::vector<MergeItemModel> back(known, aside.end());
  aside.erase(known, aside.end());
  for (const MergeItemModel& item : back) BringBack(item, model);
  // Runs after the return of known items, which therefore aren't taken again.
  const std::vector<MergeItemModel> unknown = TakeAll(model, IsUnknown);
  for (const MergeItemModel& item : unknown) {
    engine::Log::Error(engine::Format("The item table has no type {0} of level {1}; the player's item is set aside",
                                      item.itemStatus->itemType, item.itemStatus->itemLevel));
    aside.push_back(item);
  }
  return !back.empty() || !unknown.empty();
}

}  // namespace game::Repairs
