#include "game/orders/state/GuestHeads.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {
namespace {

/// Whoever stands there, by the number of his order.
engine::PerRun<std::map<int, std::string>> comers;

/// Who may bring it: if possible he who would come anyway.
std::vector<std::string> HeadsFor(const ShownOrder& order) {
  const DRMergeOrder* row = OrderConfig::Get(order.orderId);
  std::vector<std::string> heads = engine::Split(row ? row->HeadIcon : "", ',');
  heads.insert(heads.begin(), order.headIcon);
  return heads;
}

}  // namespace

void GuestHeads::LetNobodyComeTwice(std::vector<ShownOrder>& all) {
  std::map<int, std::string> here;
  const auto isAway = [&](const std::string& head) {
    return std::none_of(here.begin(), here.end(), [&](const auto& comer) { return comer.second == head; });
  };
  for (const ShownOrder& order : all) {
    const auto known = comers->find(order.orderId);
    if (order.IsOwn()) {
      here[order.orderId] = order.headIcon;
    } else if (known != comers->end()) {
      here.insert(*known);
    }
  }
  for (ShownOrder& order : all) {
    if (!here.contains(order.orderId)) {
      const std::vector<std::string> heads = HeadsFor(order);
      const auto other = std::find_if(heads.begin(), heads.end(), isAway);
      here[order.orderId] = other == heads.end() ? order.headIcon : *other;
    }
    order.headIcon = here[order.orderId];
  }
  *comers = std::move(here);
}

std::set<std::string> GuestHeads::AtCounter() {
  std::set<std::string> heads;
  for (const auto& [orderId, head] : *comers) heads.insert(head);
  return heads;
}

}  // namespace game
