#include "game/merge/screens/HintAnimation.h"

namespace game {

bool HintAnimation::ShowPair(const MergeUI& board) {
  constexpr float kUnits = 14;
  const auto pair = Hints::FindPairs(board.TheBoard(), board.TheOrders());
  if (!pair) return false;
  const engine::Vec2 direction = {static_cast<float>(pair->other->x - pair->one->x),
                                  static_cast<float>(pair->one->y - pair->other->y)};
  const engine::Vec2 step = direction * (kUnits / direction.Length());
  const auto lean = [&](const Board::Cell& cell, engine::Vec2 to) { Add(board, cell).ShowMergeHint(to); };
  lean(*pair->one, step);
  lean(*pair->other, step * -1);
  return true;
}

MergeItem& HintAnimation::Add(const MergeUI& board, const Board::Cell& cell) {
  MergeItem& item = *board.GetMergeItemInSlot(cell);
  moving_.emplace_back(&item);
  return item;
}

void HintAnimation::Stop() {
  for (const auto& item : moving_) {
    if (item) item->StopHint();
  }
  moving_.clear();
}

}  // namespace game
