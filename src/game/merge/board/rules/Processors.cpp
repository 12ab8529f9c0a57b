#include "game/merge/board/rules/Processors.h"

#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game::Processors {

const DRMergeProcessor* FindRecipeByInput(std::string_view configId) {
  return FindRow<DRMergeProcessor>([&](const DRMergeProcessor& row) { return row.ConfigId == configId; });
}

const DRMergeProcessor* FindRecipeByProduct(std::string_view processedConfigId) {
  return FindRow<DRMergeProcessor>(
      [&](const DRMergeProcessor& row) { return row.ProcessedConfigId == processedConfigId; });
}

ProcessorState GetProcessorState(const MergeItemStatusModel& item) {
  if (item.itemType != MergeItemType::Packer) return ProcessorState::invalid;
  if (!FindRecipeByInput(item.processingItemId)) return ProcessorState::empty;
  if (item.processingStartTime <= TimeUtils::kNever) return ProcessorState::ready;
  return ProcessingLeft(item) > 0 ? ProcessorState::processing : ProcessorState::finished;
}

int64_t ProcessingLeft(const MergeItemStatusModel& processor) {
  const DRMergeProcessor* recipe = FindRecipeByInput(processor.processingItemId);
  const bool works = recipe && processor.processingStartTime > TimeUtils::kNever && !processor.processingSkipped;
  return works ? TimeUtils::TimeLeft(processor.processingStartTime, recipe->ProcessTime) : 0;
}

const DRMergeItem* ContentsOf(const MergeItemStatusModel& processor) {
  const DRMergeProcessor* recipe = FindRecipeByInput(processor.processingItemId);
  if (!recipe) return nullptr;
  const bool isMade = GetProcessorState(processor) == ProcessorState::finished;
  return ItemConfig::GetMergeItem(isMade ? recipe->ProcessedConfigId : recipe->ConfigId);
}

}  // namespace game::Processors
