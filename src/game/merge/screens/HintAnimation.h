#pragma once

#include <vector>

#include "game/merge/screens/MergeUI.h"

namespace game {

/// Items that move to catch the player's eye while a hint is shown.
class HintAnimation {
 public:
  /// Makes two items that merge lean towards each other. Returns false if there are none.
  bool ShowPair(const MergeUI& board);
  /// Returns the item in the cell, for the caller to animate until Stop() is called.
  MergeItem& Add(const MergeUI& board, const Board::Cell& cell);
  void Stop();

 private:
  std::vector<engine::Ref<MergeItem>> moving_;
};

}  // namespace game
