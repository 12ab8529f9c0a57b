#include "game/merge/screens/EndRests.h"

#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/scenes/curtain/SceneTransition.h"

namespace game {
namespace {

void LookAtTime(const MergeUIBase& screen, Board::Cell& cell) {
  MergeItemStatusModel& item = *cell.itemStatus;
  Board& board = screen.TheBoard();
  if (Bubbles::IsBubbleOver(item)) return Bubbles::BurstBubble(board, cell, Rests::CDEnd::TimeOver);
  if (item.itemType == MergeItemType::Packer) {
    Processors::ProcessingLeft(item);
  } else if (!item.itemBubble) {
    if (!Rests::IsItemCoolingDown(item)) return;
    if (Rests::IsRestOver(item)) {
      Rests::EndCD(item, Rests::CDEnd::TimeOver);
      board.Changed();
    }
  }
  if (MergeItem* view = screen.ItemOn(cell)) view->Refresh();
}

}  // namespace

engine::Routine EndRests(MergeUIBase& screen) {
  constexpr float kCurtainRises = 0.7f;
  const auto isSeen = [] { return !SceneTransition::Instance().IsLoading(); };
  if (!isSeen()) {  // wait, so that the player sees bubbles burst
    co_await engine::Until(isSeen);
    co_await engine::Seconds(kCurtainRises);
  }
  while (true) {
    for (Board::Cell& cell : screen.TheBoard().Cells()) {
      if (!cell.blocked && !cell.IsEmpty()) LookAtTime(screen, cell);
    }
    co_await engine::Seconds(1);
  }
}

}  // namespace game
