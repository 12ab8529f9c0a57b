/*
 * Reads the order bar and works out what the unfinished orders lack, going from each order to its
 * first missing piece and from there to a box or an item type. Nothing is kept between calls, so
 * the answers follow the bar as it is at that moment.
 */
#include "game/debug/bot/Wishes.h"

#include <algorithm>
#include <string>

#include "engine/base/run/Random.h"
#include "game/debug/bot/BoardInput.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/bar/MergeOrderUI.h"

namespace game {
namespace {

std::vector<const MergeOrderItem*> OpenOrders() {
  std::vector<const MergeOrderItem*> open;
  const MergeOrderUI* bar = BoardInput::OrderBar();
  // Without a bar the list is empty, which the callers turn into 0 or an empty result.
  if (!bar) return open;
  for (const auto& order : bar->CurrentOrderItems()) {
    // The pointers are borrowed from the bar, so they are meant for use at once and not for
    // keeping.
    if (!order->IsOrderDone()) open.push_back(order.Get());
  }
  return open;
}

const MergeOrderItem* PickOpenOrder() {
  constexpr int kChoice = 2;
  const std::vector<const MergeOrderItem*> open = OpenOrders();
  if (open.empty()) return nullptr;
  // The upper bound has to be exclusive: with five open orders, the index is 0 or 1, and with a
  // single one it is 0.
  return open[engine::Random::Instance().Range(0, std::min(kChoice, static_cast<int>(open.size())))];
}

// Returns the config id of the first item that the order lacks, or "".
std::string GetWantedItemId(const MergeOrderItem& order) {
  const auto& needs = order.Order().needs;
  for (size_t piece = 0; piece < needs.size(); ++piece) {
    if (!order.Need(piece).IsDone()) return needs[piece];
  }
  return "";
}

}  // namespace

int Wishes::GetWantedBoxType() {
  const MergeOrderItem* order = PickOpenOrder();
  const std::string wanted = order ? GetWantedItemId(*order) : "";
  return wanted.empty() ? 0 : BoxItemRules::GetBoxTypeByItemType(wanted);
}

std::vector<int> Wishes::GetWantedItemTypes() {
  std::vector<int> types;
  for (const MergeOrderItem* order : OpenOrders()) {
    const std::string wanted = GetWantedItemId(*order);
    const DRMergeItem* item = wanted.empty() ? nullptr : ItemConfig::GetMergeItem(wanted);
    // Types aren't made unique: two guests who lack the same type put it in twice. An id without a
    // row is left out.
    if (item) types.push_back(item->ItemType);
  }
  return types;
}

}  // namespace game
