#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// The key of what the player reads over a thing that seldom comes out of this box; none for an everyday one.
/// `isInOrder`: the box drew from the list that helps an order.
const char* RareDropText(const MergeItemStatusModel& box, const MergeItemStatusModel& item, bool isInOrder);

/// The first times of each rare kind are; of others only what has grown a little. Counts as told.
bool IsStillNews(const MergeItemStatusModel& item);

}  // namespace game
