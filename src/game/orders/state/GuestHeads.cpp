/*
 * Assigns a picture to each order in two passes and remembers the result in the model by order id.
 * The first pass settles the orders whose guest is already fixed, and the second finds a free
 * picture for the others.
 */
#include "game/orders/state/GuestHeads.h"

#include <algorithm>
#include <utility>

#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {
namespace {

// Returns everybody who may bring the order, beginning with the first choice.
std::vector<std::string> HeadsFor(const ShownOrder& order) {
  const DRMergeOrder* row = OrderConfig::Get(order.orderId);
  std::vector<std::string> heads = engine::Split(row ? row->HeadIcon : "", ',');
  heads.insert(heads.begin(), order.headIcon);
  return heads;
}

}  // namespace

void GuestHeads::AvoidDuplicateGuests(std::vector<ShownOrder>& all) {
  engine::OrderedMap<int, std::string>& saved = Orders().Model().GuestHeads;
  engine::OrderedMap<int, std::string> assigned;
  const auto isFree = [&](const std::string& head) {
    return std::none_of(assigned.begin(), assigned.end(), [&](const auto& other) { return other.second == head; });
  };
  // All fixed guests have to be known before anybody is chosen. Otherwise a new order could take
  // the picture of a guest further down the list.
  for (const ShownOrder& order : all) {
    if (order.IsOwn()) {
      assigned[order.orderId] = order.headIcon;
    } else if (const std::string* known = saved.Find(order.orderId)) {
      assigned[order.orderId] = *known;
    }
  }
  for (ShownOrder& order : all) {
    if (!assigned.Has(order.orderId)) {
      const std::vector<std::string> heads = HeadsFor(order);
      const auto other = std::find_if(heads.begin(), heads.end(), isFree);
      // If everybody is taken, the first choice comes a second time.
      assigned[order.orderId] = other == heads.end() ? order.headIcon : *other;
    }
    order.headIcon = assigned[order.orderId];
  }
  if (assigned == saved) return;
  // Replacing the whole map also drops the orders that are no longer in the list.
  saved = std::move(assigned);
  Orders().Save();
}

std::set<std::string> GuestHeads::AtCounter() {
  std::set<std::string> heads;
  for (const auto& [orderId, head] : Orders().Model().GuestHeads) heads.insert(head);
  return heads;
}

}  // namespace game
