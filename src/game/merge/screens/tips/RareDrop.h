#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// Returns the text key of a message about an item that rarely comes out of this box, or nullptr for a common one.
/// `isInOrder` tells that the box drew from the list that helps an order.
const char* RareDropText(const MergeItemStatusModel& box, const MergeItemStatusModel& item, bool isInOrder);

/// Returns whether such a message is worth showing. Items of low levels only get one the first few times for each rare
/// type; this call counts as one of them.
bool IsStillNews(const MergeItemStatusModel& item);

}  // namespace game
