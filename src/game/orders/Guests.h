#pragma once

#include <vector>

#include "game/orders/state/ShownOrder.h"

namespace game {

/// Returns the orders of all guests at the counter, beginning with those made for this player. New ones are reported to
/// analytics and the collection book.
std::vector<ShownOrder> OrdersAtCounter();

}  // namespace game
