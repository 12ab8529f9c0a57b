/*
 * Rebuilds a list of cells as a full grid in which the cell at x, y has the index y * width + x,
 * as MergeProxy::GetMergeItemAt() expects.
 */
#include "game/merge/board/records/MergeModel.h"

#include <utility>

namespace game {

std::vector<ItemRecord> CompleteCells(std::vector<MergeItemModel>& cells, int width, int height) {
  std::vector<MergeItemModel> board(width * height);
  for (int i = 0; i < width * height; ++i) board[i].x = i % width, board[i].y = i / width;
  std::vector<bool> known(board.size());
  std::vector<ItemRecord> homeless;
  for (MergeItemModel& cell : cells) {
    if (!cell.itemStatus) cell.itemStatus = NoItem();
    const bool isOnBoard = cell.x >= 0 && cell.x < width && cell.y >= 0 && cell.y < height;
    const int index = isOnBoard ? cell.y * width + cell.x : 0;
    // The first cell for a position wins. x is checked by itself because at width 7, x 7, y 0
    // would otherwise pass for x 0, y 1.
    if (isOnBoard && !known[index]) {
      known[index] = true;
      board[index] = std::move(cell);
    } else if (!cell.IsEmpty()) {
      homeless.push_back(cell.itemStatus);
    }
  }
  cells = std::move(board);
  return homeless;
}

}  // namespace game
