/*
 * Gives an item an order of its own right away. CreatePreOrder() first looks in the table for a
 * matching order and notes its id in preOrderIdList, from which the line shows it; failing that,
 * it adds a generated order to PreOrders. Just the generated ones are found by IsInPreOrder() and
 * removed by FinishPreOrder().
 */
#include <algorithm>
#include <utility>

#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/StringUtils.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {
namespace {

// Marks the lines of pre-orders in the testers' log.
std::string PreOrderTag() {
  return StringUtil::AddGreenColor("[PreOrder]");
}

}  // namespace

void PreOrders::CreatePreOrder(const std::string& configId) {
  if (!TryDisplayPreOrder(configId)) AddTempPreOrder(configId);
  orders_.Save();
  orders_.Changed();
}

bool PreOrders::TryDisplayPreOrder(const std::string& configId) {
  const OrderLine::Rows &table = orders_.Table(), &shown = orders_.Line().LastShowOrders();
  const auto found = std::find_if(table.begin(), table.end(), [&](const DRMergeOrder* order) {
    // Compares the whole text of needs, so an order for two pieces doesn't match even if both are
    // this item. The level limit is not checked, so an order from far back can be brought forward.
    return order->NeedItemsStr == configId && !MergeOrderProxy::IsTempOrder(order->OrderId) &&
           !order->IsBoutiqueDayOrder && !orders_.IsOrderDone(order->OrderId) && !engine::Contains(shown, order);
  });
  if (found == table.end()) return false;
  DebugLog("{0} find display orderId:{1} success!", PreOrderTag(), (*found)->OrderId);
  orders_.Model().preOrderIdList.push_back((*found)->OrderId);
  return true;
}

void PreOrders::AddTempPreOrder(const std::string& configId) {
  constexpr int kIdAboveFirst = -2000;
  int lowest = kIdAboveFirst;
  // New ids count down from the lowest in use: the first is -2001, and with -2001 and -2003
  // present the next is -2004. Once the lowest order is finished, its id can be given out again.
  for (const TinyOrderData& order : orders_.Model().PreOrders) lowest = std::min(lowest, order.OrderId);
  // Cut to a whole number first, so that the coins and OrderValue rest on the same value.
  const int value = static_cast<int>(MergeItemUtils::GetItemCurrentValue(configId));
  orders_.Model().PreOrders.push_back({.OrderId = lowest - 1,
                                       .HeadIcon = PickHeadIcon(),
                                       .NeedItems = {configId},
                                       .RewardCoin = MergeOrderRules::GetCoinRewardByValue(static_cast<float>(value)),
                                       .OrderValue = value,
                                       .StrategyId = TLog::StrategyID::PreTrigger});
  DebugLog("{0} temp orderId:{1}", PreOrderTag(), lowest - 1);
}

void PreOrders::FinishPreOrder(int orderId) {
  std::erase_if(orders_.Model().PreOrders, [=](const TinyOrderData& order) { return order.OrderId == orderId; });
  orders_.Save();
  DebugLog("{0} finish orderId:{1}", PreOrderTag(), orderId);
}

bool PreOrders::IsInPreOrder(const std::string& configId) const {
  const std::vector<TinyOrderData>& orders = orders_.Model().PreOrders;
  return std::any_of(orders.begin(), orders.end(),
                     [&](const TinyOrderData& order) { return engine::Contains(order.NeedItems, configId); });
}

std::string PreOrders::PickHeadIcon() const {
  const std::vector<std::string> heads = TinyHeadIcons();
  // Without any heads the name stays empty, as there would be nothing to index.
  return heads.empty() ? "" : heads[engine::Random::Instance().Range(0, std::ssize(heads))];
}

std::vector<std::string> PreOrders::TinyHeadIcons() const {
  std::vector<std::string> heads;
  for (const DRMergeOrder* order : orders_.Table()) {
    // Lists a head once, so a person who brings many orders is no likelier to be picked.
    const bool isKnown = engine::Contains(heads, order->HeadIcon);
    if (order->OrderType != OpenedOrders::kType && !isKnown) heads.push_back(order->HeadIcon);
  }
  return heads;
}

}  // namespace game
