#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/data/rows/StoryRows.h"

/// What the tables say about the pictures of side stories. If a table is missing, these functions log that and find
/// nothing.
namespace game {

namespace DRMBranchStoryHelper {
/// Returns the picture that a chapter gives, or 0.
int GetMemoryImageConfigId(int chapterId);
/// Returns the pictures that the chapters give for which `test` is true.
std::vector<int> GetMemoryImgs(const std::function<bool(const DRMBranchStory&)>& test);
}  // namespace DRMBranchStoryHelper

namespace DRMBranchStoryBatchHelper {
/// Returns the picture on the story's tab in the album.
std::string GetMemoryTabImage(int batchId);
}  // namespace DRMBranchStoryBatchHelper

namespace DRMergeMemoryConfigHelper {
/// Returns the side stories that have pictures, in ascending order.
std::vector<int> GetAllBatchId();
std::vector<const DRMergeMemoryConfig*> GetConfigsByBatchId(int batchId);
std::vector<int> GetMemoryIdsByBatchId(int batchId);
std::string GetMemoryBigImage(int memoryId);
/// Returns nullptr for an unknown picture.
const DRMergeMemoryConfig* GetMemoryImageConfig(int memoryId);
}  // namespace DRMergeMemoryConfigHelper

}  // namespace game
