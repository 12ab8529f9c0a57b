#pragma once

#include <cstdint>
#include <string_view>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

/// Processors take one thing and make another of it, which takes its time.
namespace game::Processors {

/// None for what no processor takes.
const DRMergeProcessor* RecipeOf(std::string_view configId);
/// What becomes that thing; none for what comes out of no processor.
const DRMergeProcessor* RecipeFor(std::string_view processedConfigId);

enum class ProcessorState {
  invalid,  ///< it is something else
  empty,
  ready,  ///< it holds a thing and waits for the player's word
  processing,
  finished
};
ProcessorState GetProcessorState(const MergeItemStatusModel& item);
/// Seconds until it has finished.
int64_t ProcessingLeft(const MergeItemStatusModel& processor);
/// The same for the one who looks every second: it works on although the clock was set back.
int64_t ProcessingLeft(MergeItemStatusModel& processor);

/// What one takes out that is no longer needed: the thing that it holds, or has made of it. None of an empty one.
const DRMergeItem* ContentsOf(const MergeItemStatusModel& processor);

}  // namespace game::Processors
