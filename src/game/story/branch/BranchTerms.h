#pragma once

#include <string>
#include <vector>

#include "game/data/DataTableUtils.h"
#include "game/data/rows/StoryRows.h"

/// What the chapters of side stories need and give. Some columns are for a group of players: what has a function here
/// is never read from its column.
namespace game::BranchTerms {

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter);
const std::string& GetReward(const DRMBranchStory& chapter);
/// The side stories are announced to the player.
bool HasArrivedForecastLevel();
int GetUnlockLevel(const DRMBranchStory& chapter);
std::vector<const DRMBranchStory*> GetBranchStories(const DRMBranchStoryBatch& batch);

}  // namespace game::BranchTerms
