#pragma once

#include <string_view>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Decides which two items merge, and what they become.
namespace game::Merging {

/// Returns the merged item, or nullptr if the two don't merge. One of them may be grey.
ItemRecord TryMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target);
/// Like TryMerge(), but creates no item.
bool CanMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target);

/// Adds up the energy that both items cost and stores it with the result. The worth of magic balls and grey items is
/// booked as energy gained and spent at once.
void AddCostEnergyOnMerge(MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                          const MergeItemStatusModel& target);
/// Does the same for an item that was bought, as if it had been made with energy.
void AddWorthAsEnergy(MergeItemStatusModel& item, PowerSceneType source, CostPowerScene scene);

/// Returns how much of its life a merged treasure box has used up already: it keeps the share that the two boxes had
/// left. Other boxes start afresh.
int DamageAfterMerge(const MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                     const MergeItemStatusModel& target);

/// Called after every merge. The first one of each item may bring an order for the next level.
void CheckFirstMergeRecord(std::string_view configId);

}  // namespace game::Merging
