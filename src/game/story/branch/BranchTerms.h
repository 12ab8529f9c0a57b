#pragma once

#include <string>
#include <vector>

#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"

/// What the chapters of side stories need and give. Some columns only hold for a group of players, so call these
/// functions instead of reading the columns.
namespace game::BranchTerms {

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter);
/// Like GetNeedItem(), but lists an id once for each piece.
std::vector<std::string> NeedsOf(const DRMBranchStory& chapter);
const std::string& GetReward(const DRMBranchStory& chapter);
/// Whether the player's level is high enough to hear of side stories.
bool HasArrivedForecastLevel();
/// Whether the player's level is high enough to begin a side story.
bool HasArrivedUnlockLevel();
/// Returns the level at which the first side story may begin.
int GetUnlockLevel();
int GetUnlockLevel(const DRMBranchStory& chapter);

using Chapters = std::vector<const DRMBranchStory*>;
/// Returns all chapters of a side story in the order of reading: its prologue and its letters.
Chapters GetBranchStories(int batchId);
Chapters GetLetters(int batchId);
/// Returns nullptr if the story begins with its first letter.
const DRMBranchStory* GetPrologue(int batchId);
/// Whether the chapter has a text. Some prologues have none.
inline bool IsWritten(const DRMBranchStory& chapter) {
  return !IsNone(chapter.StoryAssetsPath);
}

}  // namespace game::BranchTerms
