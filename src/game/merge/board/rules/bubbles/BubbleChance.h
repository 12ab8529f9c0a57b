#pragma once

#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

namespace game::Bubbles {

struct BubbleChance {
  float chance = 0;
  std::string rate;  ///< which of the thing's chances it is, for the records; "" where no order asks for its like
  bool isSpecialFirst = false;
  bool isMustBubble = false;  ///< it would complete what an order asks for
};
/// How likely a merge brings its result once more, in a bubble: the more that helps the player with his orders, the
/// likelier. The result lies on the board already.
BubbleChance GetBubbleRatio(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells);

}  // namespace game::Bubbles
