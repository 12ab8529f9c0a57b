#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// Returns the text key of a message about an item that rarely comes out of this box, or nullptr for a common one.
/// `isInOrder` tells that the box drew from the list that helps an order.
const char* RareDropText(const MergeItemStatusModel& box, const MergeItemStatusModel& item, bool isInOrder);

}  // namespace game
