#pragma once

#include <string>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Some tasks cost a story item. Players who have emptied enough story boxes without getting it are given one.
namespace game::StoryItemGuarantee {

/// Returns whether a task is waiting for a story item.
bool CheckNeedFloors();
/// Replaces the item that a story box is about to give with the story item, if one is due.
void StoryItemFloors(const MergeItemStatusModel& box, std::string& pick);

}  // namespace game::StoryItemGuarantee
