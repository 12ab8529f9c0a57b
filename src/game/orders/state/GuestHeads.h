#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/orders/state/ShownOrder.h"

/// Decides who brings which order. People are identified by their pictures.
namespace game::GuestHeads {

/// Makes sure that nobody brings two orders at once if somebody else can bring one of them. Those who are already at
/// the counter stay the same.
void AvoidDuplicateGuests(std::vector<ShownOrder>& all);
/// Returns everybody who was at the counter when AvoidDuplicateGuests() was last called.
std::set<std::string> AtCounter();

}  // namespace game::GuestHeads
