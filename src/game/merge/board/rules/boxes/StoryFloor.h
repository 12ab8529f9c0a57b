#pragma once

#include <string>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Some tasks cost a story item. Whoever has emptied enough story boxes without getting it gets one.
namespace game::StoryFloor {

/// A task waits for one.
bool CheckNeedFloors();
/// May put the story item in the place of what a story box gave.
void Apply(const MergeItemStatusModel& box, std::string& pick);

}  // namespace game::StoryFloor
