#pragma once

#include <vector>

#include "game/merge/screens/MergeUI.h"

namespace game {

/// Things on a board that move to be seen, until the hint is over.
class Beckoning {
 public:
  /// Two that merge lean towards each other. False where there are none.
  bool ShowPair(const MergeUI& board);
  MergeItem& Take(const MergeUI& board, const Board::Cell& cell);
  void Stop();

 private:
  std::vector<engine::Ref<MergeItem>> moving_;
};

}  // namespace game
