#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Guid.h"
#include "engine/base/text/Json.h"
#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/energy/PowerSources.h"

namespace game {

/// An item that the player owns, be it on a board, in storage or on its way. Records are shared by pointer, never
/// copied.
struct MergeItemStatusModel {
  /// Energy spent, keyed by the number of its source.
  using Costs = engine::OrderedMap<std::string, int>;

  MergeBubbleConfig::BubbleType TypeOfBubble() const { return BubbleData.type; }
  bool IsEmpty() const { return itemType == MergeItemType::Empty; }

  /// Sets the energy that this item has cost.
  void SetCostEnergy(const PowerSources& costs);
  void AddCostEnergy(const Costs& costs);
  void AddCostEnergy(const PowerSources& costs);

  // A processor holds one item at a time
  void AddMergeItemForProcess(const std::string& configId);
  void ClearProcessingItem() { AddMergeItemForProcess(""); }

  FIELDS((std::string, Guid, engine::NewGuid()),  // identifies the item in analytics
         (MergeBubbleConfig, BubbleData),         // only meaningful if `itemBubble` is set
         (int, ShowLevel),                        // level of the picture shown until it lands; 0 for itemLevel
         (bool, itemBubble), (std::string, bubble_rate_type), (bool, has_ad_button), (int, itemType), (int, itemLevel),
         (bool, itemMoveable),            // grey items can't be moved until something merges with them
         (int, boxLifeDamage),            // items given so far by a box with a limited life
         (int, itemTotalCD),              // length of the current cooldown or of the bubble in seconds
         (sys_seconds, itemCDStartTime),  // 0 if none is running
         (std::string, CDGuid), (int, boxClickTimes), (sys_seconds, lastBoxClickTime),
         (int, selectRefreshTime),                    // refreshes that were paid for in a piece selector
         (std::vector<std::string>, createdItems),    // tickets drawn since the bag was last filled
         (std::vector<std::string>, selectItems),     // what a piece selector offers
         (std::vector<std::string>, treasureItems),   // the contents of a treasure box
         (std::vector<std::string>, treasureFloors),  // guaranteed items that a treasure box has given so far
         (bool, createdByMagicHat), (Costs, costEnergy), (std::string, processingItemId),
         (sys_seconds, processingStartTime), (bool, processingSkipped),
         (bool, isChangeData, true),  // boxLifeDamage already counts by the boxes' current lives
         (MergeItemSource, source, MergeItemSource::Unknown), (TDGetSourceKey, createdFrom, kOtherSource),
         (std::string, createdFromDesc), (engine::DateTime, CreateTime, engine::DateTime::Now()),
         (engine::WriteOnly<&MergeItemStatusModel::TypeOfBubble>, BubbleType))

  /// While this number exists, so many seconds are left of the bubble or the cooldown, whatever the clock says. Not
  /// saved.
  std::weak_ptr<const int64_t> heldAt = {};
};

/// Equal pointers mean the same item. Never null in saved records.
using ItemRecord = std::shared_ptr<MergeItemStatusModel>;

/// Creates the record of an empty cell.
inline ItemRecord NoItem() {
  return std::make_shared<MergeItemStatusModel>();
}
/// Creates an item that can be moved.
ItemRecord MakeItem(int type, int level, MergeItemSource source, TDGetSourceKey createdFrom,
                    std::string createdFromDesc = "");

}  // namespace game
