#pragma once

#include <cstdint>
#include <string_view>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// Processors turn one item into another, which takes some time.
namespace game::Processors {

/// Returns the recipe for an item to put in, or nullptr if processors don't take it.
const DRMergeProcessor* FindRecipeByInput(std::string_view configId);
/// Returns the recipe that makes this item, or nullptr if there is none.
const DRMergeProcessor* FindRecipeByProduct(std::string_view processedConfigId);

enum class ProcessorState {
  invalid,  ///< the item is no processor
  empty,
  ready,  ///< holds an item and waits for the player to start it
  processing,
  finished
};
ProcessorState GetProcessorState(const MergeItemStatusModel& item);
/// Returns the seconds until the processor has finished.
int64_t ProcessingLeft(const MergeItemStatusModel& processor);

/// Returns the item that can be taken out: the one put in, or the product once it is finished. nullptr if empty.
const DRMergeItem* ContentsOf(const MergeItemStatusModel& processor);

}  // namespace game::Processors
