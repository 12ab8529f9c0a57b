#include "game/merge/screens/EndCooldowns.h"

#include "game/merge/board/rules/bubbles/BubbleItem.h"

namespace game {
namespace {

void CheckCooldown(const MergeUIBase& screen, Board::Cell& cell) {
  MergeItemStatusModel& item = *cell.itemStatus;
  Board& board = screen.TheBoard();
  if (Cooldowns::CorrectStart(item)) board.Changed();
  if (Bubbles::IsBubbleOver(item))
    return Bubbles::CreateEnergyOrCoinAfterBubbleCD(board, cell, Cooldowns::CDEnd::TimeOver);
  if (item.itemType != MergeItemType::Packer && !item.itemBubble) {
    if (!Cooldowns::IsItemCoolingDown(item)) return;
    if (Cooldowns::IsOver(item)) {
      Cooldowns::EndCD(item, Cooldowns::CDEnd::TimeOver);
      board.Changed();
    }
  }
  if (MergeItem* view = screen.GetMergeItemInSlot(cell)) view->Refresh();
}

}  // namespace

engine::Routine EndCooldowns(MergeUIBase& screen) {
  while (true) {
    for (Board::Cell& cell : screen.TheBoard().Cells()) {
      if (!cell.blocked && !cell.IsEmpty()) CheckCooldown(screen, cell);
    }
    co_await engine::Seconds(1);
  }
}

}  // namespace game
