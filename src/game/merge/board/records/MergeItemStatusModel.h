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
#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/energy/PowerSources.h"

namespace game {

/// A thing of the player, wherever it is: on a board, in storage or on its way. It moves and is never copied.
struct MergeItemStatusModel {
  /// Energy by its source, whose number is the key.
  using Costs = engine::OrderedMap<std::string, int>;

  MergeBubbleConfig::BubbleType TypeOfBubble() const { return BubbleData.type; }
  bool IsEmpty() const { return itemType == MergeItemType::Empty; }

  /// What its maker cost; nothing where that cost nothing.
  void SetCostEnergy(const PowerSources& costs);
  void AddCostEnergy(const Costs& costs);
  void AddCostEnergy(const PowerSources& costs);

  // A processor takes one thing at a time
  void AddMergeItemForProcess(const std::string& configId);
  void ClearProcessingItem() { AddMergeItemForProcess(""); }

  FIELDS((std::string, Guid, engine::NewGuid()),  // for the records
         (MergeBubbleConfig, BubbleData),         // means something while `itemBubble`
         (int, ShowLevel),                        // whose picture shows until the thing has landed; 0 for its own
         (bool, itemBubble), (std::string, bubble_rate_type), (bool, has_ad_button), (int, itemType), (int, itemLevel),
         (bool, itemMoveable),        // grey things stay where they are until something merges onto them
         (int, boxLifeDamage),        // things that a box with a life has given
         (int, itemTotalCD),          // seconds of the running rest, or of the bubble
         (int64_t, itemCDStartTime),  // Unix seconds; 0 while none runs
         (std::string, CDGuid), (int, boxClickTimes),
         (int64_t, lastBoxClickTime),                 // Unix seconds, as is processingStartTime
         (int, selectRefreshTime),                    // paid refreshes of a piece selector
         (std::vector<std::string>, createdItems),    // tickets that were drawn since the bag was filled
         (std::vector<std::string>, selectItems),     // what a piece selector offers
         (std::vector<std::string>, treasureItems),   // what is in a treasure box
         (std::vector<std::string>, treasureFloors),  // what it had to give and gave
         (bool, createdByMagicHat), (Costs, costEnergy), (std::string, processingItemId),
         (int64_t, processingStartTime), (bool, processingSkipped),
         (bool, isChangeData, true),  // its wear counts by the lives of today
         (MergeItemSource, source, MergeItemSource::Unknown), (TDGetSourceKey, createdFrom, kOtherSource),
         (std::string, createdFromDesc), (engine::DateTime, CreateTime, engine::DateTime::Now()),
         (engine::WriteOnly<&MergeItemStatusModel::TypeOfBubble>, BubbleType))

  /// While that lives, its bubble does not burst, whatever the clock says. Not saved.
  std::weak_ptr<const void> heldBy = {};
};

/// Who holds the same one holds the same thing. Never none in what is saved.
using ItemRecord = std::shared_ptr<MergeItemStatusModel>;

/// What lies in an empty cell.
inline ItemRecord NoItem() {
  return std::make_shared<MergeItemStatusModel>();
}
/// A new thing that can be moved.
ItemRecord MakeItem(int type, int level, MergeItemSource source, TDGetSourceKey createdFrom,
                    std::string createdFromDesc = "");

}  // namespace game
