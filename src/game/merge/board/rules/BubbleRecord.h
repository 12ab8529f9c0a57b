#pragma once

#include "game/analytics/events/FieldEvents.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game::MergeGameUtility {

/// What the records tell of the bubble itself. How it ended is for the caller to fill in.
TLog::BubbleFeature MakeByObject(const MergeItemStatusModel& item);

}  // namespace game::MergeGameUtility
