#pragma once

#include <string_view>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Which two things merge, and what they become.
namespace game::Merging {

/// The thing that comes of it; none when the two do not merge. One of them may be grey.
ItemRecord TryMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target);
/// The same question without an answer to keep.
bool CanMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target);

/// The result remembers the energy that both cost. What magic balls and grey things are worth is added to the player's
/// energy and spent at once.
void AddCostEnergyOnMerge(MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                          const MergeItemStatusModel& target);
/// The same for a thing that was bought: it counts as if it had been made of energy.
void AddWorthAsEnergy(MergeItemStatusModel& item, PowerSceneType source, CostPowerScene scene);

/// How much of its life a treasure box has lost already when it comes of two others: it keeps the part that they had
/// left. Other boxes begin anew.
int DamageAfterMerge(const MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                     const MergeItemStatusModel& target);
/// The same for a piece of a box that was cut, of any kind.
int DamageAfterCut(const MergeItemStatusModel& piece, const MergeItemStatusModel& whole);

/// The first merge of each thing may bring an order that asks for the next one.
void CheckFirstMergeRecord(std::string_view configId);

}  // namespace game::Merging
