#pragma once

#include <string>
#include <vector>

#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

/// What the chapters of side stories need and give. Some columns are for a group of players: what has a function here
/// is never read from its column.
namespace game::BranchTerms {

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter);
/// The same, with one id for each piece.
std::vector<std::string> NeedsOf(const DRMBranchStory& chapter);
const std::string& GetReward(const DRMBranchStory& chapter);
/// The side stories are announced to the player.
bool HasArrivedForecastLevel();
int GetUnlockLevel(const DRMBranchStory& chapter);

using Chapters = std::vector<const DRMBranchStory*>;
/// All of a side story, in the order of reading: its prologue and its letters.
Chapters GetChapters(int batchId);
Chapters GetLetters(int batchId);
/// None for a story that begins with its first letter.
const DRMBranchStory* GetPrologue(int batchId);
/// Some prologues have no text.
inline bool IsWritten(const DRMBranchStory& chapter) {
  return !IsNone(chapter.StoryAssetsPath);
}

}  // namespace game::BranchTerms
