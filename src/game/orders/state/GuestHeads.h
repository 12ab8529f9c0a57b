#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/orders/state/ShownOrder.h"

/// Who brings which order, as pictures.
namespace game::GuestHeads {

/// Nobody is at the counter twice as long as somebody else may bring his order. Who has come stays the same.
void LetNobodyComeTwice(std::vector<ShownOrder>& all);
/// Those that were there then.
std::set<std::string> AtCounter();

}  // namespace game::GuestHeads
