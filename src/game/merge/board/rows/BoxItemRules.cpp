/*
 * Builds two indices from the box table: from a box type to the item types that it creates, and
 * from an item type back to a box type that creates it. The constructor of Rules fills both, and
 * the functions below just look things up in them. A box type is itself an item type, so the
 * result of one look-up can be the key of the next; that is how inner boxes and the origin of an
 * item are found. Type 0 stands for "no box" in results.
 */
#include "game/merge/board/rows/BoxItemRules.h"

#include <algorithm>
#include <map>
#include <unordered_map>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game::BoxItemRules {
namespace {

class Rules {
 public:
  Rules() {
    for (const DRMergeBox* box : All<DRMergeBox>()) {
      const DRMergeItem* item = ItemConfig::GetMergeItem(box->ConfigId);
      if (DataTableUtils::IsConfigValid(item, box->ConfigId) && item->ItemType != MergeItemType::TreasureBox) {
        AddBox(*box, item->ItemType);
      }
    }
    // This needs a second pass, because the row of an inner box may come after the row of the box
    // that gives it.
    for (auto& [type, info] : boxes) {
      const auto inner = boxes.find(info.normalItemType);
      if (inner == boxes.end()) continue;
      info.subItemType = inner->second.normalItemType;
      info.subRareItemTypes = inner->second.rareItemTypes;
    }
  }

  // Entry 0 is there from the start, so the fallback in InfoOf() can't throw.
  std::map<int, BoxItemInfo> boxes{{0, {MergeItemType::Cosmetics, {MergeItemType::Hairpins}}}};
  std::unordered_map<int, int> boxOfItem;

 private:
  void AddBox(const DRMergeBox& box, int boxType) {
    // Rows of the same box type, such as its levels, share one entry and add to it.
    BoxItemInfo& info = boxes[boxType];
    for (const std::string& configId : engine::Split(box.CreatedItems, ',')) {
      if (configId.empty()) continue;
      const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
      if (DataTableUtils::IsConfigNull(item, configId)) continue;
      AddItem(info, *item);
      const auto [smallest, isNew] = boxOfItem.try_emplace(item->ItemType, boxType);
      // Makes the result independent of the row order: if box types 5 and 2 both give an item, 5
      // is stored first and min(5, 2) then replaces it with 2.
      smallest->second = std::min(smallest->second, boxType);
    }
  }
  static void AddItem(BoxItemInfo& info, const DRMergeItem& item) {
    std::vector<int>& rare = info.rareItemTypes;
    if (!item.Rare) {
      // The last normal item in the table wins, whereas rare types are collected without
      // duplicates.
      info.normalItemType = item.ItemType;
    } else if (!engine::Contains(rare, item.ItemType)) {
      rare.push_back(item.ItemType);
    }
  }
};

engine::PerRun<Rules> rules;

// Returns a readable name for the log.
std::string NameOf(int boxType) {
  constexpr const char* kNames[] = {
      "Empty",   "MakeupBox", "JewelryBox",  "ShoppingBag",    "Washbasin",           "SportBag",
      "Baskets", "Camera",    "CashBox",     "EnergyChest",    "InfiniteEnergyChest", "GemPack",
      "ToolBox", "MagicHat",  "Packer",      "TreasureBox",    "SelectBox",           "CatBox",
      "Savings", "SleepAid",  "FruitBasket", "BranchStoryBox", "BranchStoryBoxB",     "FlowerBed"};
  const bool hasName = boxType >= 0 && boxType < static_cast<int>(std::size(kNames));
  return hasName ? kNames[boxType] : engine::ToText(boxType);
}

}  // namespace

void Init() {
  *rules;
}

const BoxItemInfo& InfoOf(int boxType) {
  const auto found = rules->boxes.find(boxType);
  if (found != rules->boxes.end()) return found->second;
  engine::Log::Error(
      engine::Format("GetBoxTypeByItemType() Get Item Type Failed for Invalid BoxType: {0}", NameOf(boxType)));
  return rules->boxes.at(0);
}

int GetBoxTypeByItemType(int itemType) {
  const auto found = rules->boxOfItem.find(itemType);
  return found == rules->boxOfItem.end() ? 0 : found->second;
}

int GetBoxTypeByItemType(std::string_view configId) {
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  return DataTableUtils::IsConfigNull(item, configId) ? 0 : GetBoxTypeByItemType(item->ItemType);
}

int GetOriginBoxTypeByItemType(std::string_view configId) {
  // The limit ends the loop even if boxes give each other in a circle. If item type 40 comes from
  // box 7, and 7 from box 3, origin goes 40, 7, 3 and stops there if no box gives 3.
  constexpr int kMaxSubBoxDepth = 3;
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  if (DataTableUtils::IsConfigNull(item, configId)) return 0;
  int origin = item->ItemType;
  for (int depth = 0; depth < kMaxSubBoxDepth; ++depth) {
    const int box = GetBoxTypeByItemType(origin);
    if (box == 0) break;
    origin = box;
  }
  return origin == item->ItemType ? 0 : origin;
}

}  // namespace game::BoxItemRules
