#include "game/merge/board/bar/Processing.h"

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/rules/Processors.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {

using State = Processors::ProcessorState;

void StartProcessing(Board& board, MergeItemStatusModel& processor) {
  if (Processors::GetProcessorState(processor) != State::ready) return;
  TLog::PackageMachineRun(processor.processingItemId);
  processor.processingStartTime = TimeUtils::GetTimeStampSeconds();
  board.Changed();
}

TapResult CancelProcessing(Board& board, Board::Cell& processor) {
  MergeItemStatusModel& item = *processor.itemStatus;
  const State state = Processors::GetProcessorState(item);
  const DRMergeItem* held = Processors::ContentsOf(item);
  if (!held || state == State::finished) return {};
  if (state == State::ready) TLog::PackageMachineRemove(held->ConfigId);
  if (state == State::processing) TLog::PackageMachineAbort(held->ConfigId);
  const TapResult result = PlaceNewItem(board, processor, item, *held);
  if (result.what != TapResult::What::Made) return result;
  item.ClearProcessingItem();
  board.Changed();
  return result;
}

int SkipPrice(const MergeItemStatusModel& processor) {
  constexpr int kSecondsPerDiamond = 30;
  return static_cast<int>((Processors::ProcessingLeft(processor) + kSecondsPerDiamond - 1) / kSecondsPerDiamond);
}

bool SkipProcessing(Board& board, MergeItemStatusModel& processor) {
  const int price = SkipPrice(processor);
  if (price < 1) return false;
  const int64_t left = Processors::ProcessingLeft(processor);
  const bool isPaid = User().UseDiamond(price, {.exParam = "PackerUI",
                                                .scene = DiamondTransferScene::PackerUI,
                                                .OpenFrom = TLog::StoreShowSourceFrom::PackerUI});
  TLog::PackageMachineSkip(processor.processingItemId, int{isPaid}, left, price);
  if (!isPaid) return false;
  processor.processingSkipped = true;
  board.Changed();
  return true;
}

}  // namespace game
