#pragma once

#include <vector>

#include "game/orders/state/ShownOrder.h"

namespace game {

/// Everybody at the counter. Those that stand in no table come first. New ones are told to the records and the
/// collection book.
std::vector<ShownOrder> OrdersAtCounter();

}  // namespace game
