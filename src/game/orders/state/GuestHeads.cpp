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
  engine::OrderedMap<int, std::string>& comers = Orders().Model().GuestHeads;
  engine::OrderedMap<int, std::string> here;
  const auto isAway = [&](const std::string& head) {
    return std::none_of(here.begin(), here.end(), [&](const auto& comer) { return comer.second == head; });
  };
  for (const ShownOrder& order : all) {
    if (order.IsOwn()) {
      here[order.orderId] = order.headIcon;
    } else if (const std::string* known = comers.Find(order.orderId)) {
      here[order.orderId] = *known;
    }
  }
  for (ShownOrder& order : all) {
    if (!here.Has(order.orderId)) {
      const std::vector<std::string> heads = HeadsFor(order);
      const auto other = std::find_if(heads.begin(), heads.end(), isAway);
      here[order.orderId] = other == heads.end() ? order.headIcon : *other;
    }
    order.headIcon = here[order.orderId];
  }
  if (here == comers) return;
  comers = std::move(here);
  Orders().Save();
}

std::set<std::string> GuestHeads::AtCounter() {
  std::set<std::string> heads;
  for (const auto& [orderId, head] : Orders().Model().GuestHeads) heads.insert(head);
  return heads;
}

}  // namespace game
