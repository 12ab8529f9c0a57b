#include "game/story/branch/BranchTables.h"

#include <set>

#include "engine/base/run/Log.h"
#include "game/data/FindRow.h"

namespace game {
namespace {

constexpr auto kNoChapters = "table DRMBranchStory missing", kNoBatches = "table MBranchStoryBatch missing",
               kNoPictures = "table MergeMemoryConfig missing";

template <framework::TableRow Row>
const framework::DataTable<Row>* FindTable(const char* complaint) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  if (!table) engine::Log::Error(complaint);
  return table;
}

template <framework::TableRow Row>
const Row* Find(int id, const char* complaint) {
  const auto* table = FindTable<Row>(complaint);
  return table ? table->Get(id) : nullptr;
}

}  // namespace

int DRMBranchStoryHelper::GetMemoryImageConfigId(int chapterId) {
  const auto* chapter = Find<DRMBranchStory>(chapterId, kNoChapters);
  return chapter ? chapter->Memory : 0;
}

std::vector<int> DRMBranchStoryHelper::GetMemoryImgs(const std::function<bool(const DRMBranchStory&)>& test) {
  std::vector<int> pictures;
  const auto* table = FindTable<DRMBranchStory>(kNoChapters);
  if (!table) return pictures;
  for (const DRMBranchStory* chapter : table->All()) {
    if (chapter->Memory > 0 && test(*chapter)) pictures.push_back(chapter->Memory);
  }
  return pictures;
}

std::string DRMBranchStoryBatchHelper::GetMemoryTabImage(int batchId) {
  const auto* batch = Find<DRMBranchStoryBatch>(batchId, kNoBatches);
  return batch ? batch->MemoryTabImage : "";
}

std::vector<int> DRMergeMemoryConfigHelper::GetAllBatchId() {
  std::set<int> batches;
  if (const auto* table = FindTable<DRMergeMemoryConfig>(kNoPictures)) {
    for (const DRMergeMemoryConfig* picture : table->All()) batches.insert(picture->BatchId);
  }
  return {batches.begin(), batches.end()};
}

std::vector<const DRMergeMemoryConfig*> DRMergeMemoryConfigHelper::GetConfigsByBatchId(int batchId) {
  const auto* table = FindTable<DRMergeMemoryConfig>(kNoPictures);
  if (!table) return {};
  return table->Where([=](const DRMergeMemoryConfig& picture) { return picture.BatchId == batchId; });
}

std::vector<int> DRMergeMemoryConfigHelper::GetMemoryIdsByBatchId(int batchId) {
  std::vector<int> ids;
  for (const DRMergeMemoryConfig* picture : GetConfigsByBatchId(batchId)) ids.push_back(picture->Id);
  return ids;
}

std::string DRMergeMemoryConfigHelper::GetMemoryBigImage(int memoryId) {
  const auto* picture = GetMemoryImageConfig(memoryId);
  return picture ? picture->BigImage : "";
}

const DRMergeMemoryConfig* DRMergeMemoryConfigHelper::GetMemoryImageConfig(int memoryId) {
  return Find<DRMergeMemoryConfig>(memoryId, kNoPictures);
}

}  // namespace game
