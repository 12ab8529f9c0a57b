#pragma once

// Nothing in the game uses this yet.

#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"

namespace game {

/// Returns the weight factor of that many bubbles of a kind; 1 if the table has none.
inline float BubbleValue(int type, int num) {
  const auto* row =
      FindRow<DRMergeBubble>([=](const DRMergeBubble& one) { return one.Type == type && one.Num == num; });
  return row ? row->Value : 1;
}

}  // namespace game
