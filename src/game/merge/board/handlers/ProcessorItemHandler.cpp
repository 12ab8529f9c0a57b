#include "game/merge/board/handlers/ProcessorItemHandler.h"

#include "game/analytics/events/BoardEvents.h"
#include "game/core/LocalText.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"

namespace game {

using State = Processors::ProcessorState;

ItemMarks ProcessorItemHandler::Marks(const MergeItemStatusModel& item) const {
  const State state = Processors::GetProcessorState(item);
  ItemMarks marks = MergeItemHandler::Marks(item);
  marks.redDot = state == State::ready;
  marks.processing = state == State::processing;
  marks.finished = state == State::finished;
  return marks;
}

std::string ProcessorItemHandler::GetItemName(const DRMergeItem&) const {
  return LocalText("50204");
}

TapResult ProcessorItemHandler::OnItemClicked(Board& board, Board::Cell& processor) const {
  MergeItemStatusModel& item = *processor.itemStatus;
  const DRMergeItem* product = Processors::ContentsOf(item);
  if (!product || Processors::GetProcessorState(item) != State::finished) return {};
  const TapResult result = PlaceNewItem(board, processor, item, *product);
  TLog::PackageMachinePopout(product->ConfigId);
  if (result.what != TapResult::What::Made) return result;
  item.ClearProcessingItem();
  board.Changed();
  return result;
}

ItemMarks PackedItemHandler::Marks(const MergeItemStatusModel& item) const {
  ItemMarks marks = NormalItemHandler::Marks(item);
  marks.maxLevel = false;
  return marks;
}

std::string PackedItemHandler::GetItemName(const DRMergeItem& row) const {
  const DRMergeProcessor* recipe = Processors::FindRecipeByProduct(row.ConfigId);
  const DRMergeItem* inside = recipe ? ItemConfig::GetMergeItem(recipe->ConfigId) : nullptr;
  return inside ? LocalText("50207", LocalText(inside->Name) + " LV." + engine::ToText(inside->Level)) : "";
}

}  // namespace game
