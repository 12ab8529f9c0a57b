#pragma once

#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

/// Brings saved games of earlier versions up to date.
namespace game::Repairs {

/// Converts boxes from the time when they had more levels and other lives, keeping the share of their life that is used
/// up. Returns whether anything changed.
bool RescaleOldBoxes(std::vector<MergeItemModel>& cells);
/// Removes items of types that no longer exist.
void RemoveRetiredItems(std::vector<MergeItemModel>& cells);
/// Returns the config ids of the former tools that the player has to give up: none for those who started early enough
/// to keep them.
std::vector<std::string> GetNeedDeleteMergeItem();
/// Removes these tools from the board and both storages. Returns whether there were any.
bool RemoveFormerTools(MergeModel& model);
/// Sets aside items that the table doesn't know. Once it knows them again, they return to their cells, or to the
/// storage. Returns whether anything changed.
bool SetAsideUnknownItems(MergeModel& model);

}  // namespace game::Repairs
