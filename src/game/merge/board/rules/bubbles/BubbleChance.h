#pragma once

#include <string>
#include <vector>

#include "game/merge/board/records/MergeModel.h"

namespace game::Bubbles {

struct BubbleChance {
  float chance = 0;
  std::string rate;  ///< the name of the chosen probability, for analytics; "" if no order asks for items of this type
  bool isSpecialFirst = false;
  bool isMustBubble = false;  ///< the item would complete what an order asks for
};
/// Returns the probability that a merge brings its result a second time, in a bubble. The more this would help with the
/// player's orders, the higher it is. The result must be on the board already.
BubbleChance GetBubbleRatio(const MergeItemStatusModel& merged, const std::vector<MergeItemModel>& cells);

}  // namespace game::Bubbles
