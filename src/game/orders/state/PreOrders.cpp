#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/core/TesterLog.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/state/ExpressionEvaluator.h"

/// Orders that come at once for what the player has made for the first time, and orders that wait for others.
namespace game {

bool MergeOrderProxy::HasFinishPreOrder(const DRMergeOrder& order) {
  constexpr std::string_view kNone = "0";
  return order.PreOrders.empty() || order.PreOrders == kNone ||
         ExpressionEvaluator::HasFinishPreOrder(order.PreOrders, [this](int id) { return IsOrderDone(id); });
}

void MergeOrderProxy::CreatePreOrder(const std::string& configId) {
  if (!TryDisplayPreOrder(configId)) AddTempPreOrder(configId);
  Save();
  Changed();
}

/// An order of the table that asks for just that comes forward.
bool MergeOrderProxy::TryDisplayPreOrder(const std::string& configId) {
  const auto fits = [&](const DRMergeOrder* order) {
    return order->NeedItemsStr == configId && !IsTempOrder(order->OrderId) && !order->IsBoutiqueDayOrder &&
           !IsOrderDone(order->OrderId) && std::find(lastShown_.begin(), lastShown_.end(), order) == lastShown_.end();
  };
  const auto found = std::find_if(Table().begin(), Table().end(), fits);
  if (found == Table().end()) return false;
  TesterLog("[PreOrder] {0} is there: {1} comes forward", configId, (*found)->OrderId);
  Model().preOrderIdList.push_back((*found)->OrderId);
  return true;
}

void MergeOrderProxy::AddTempPreOrder(const std::string& configId) {
  constexpr int kAboveFirst = -2000;
  int lowest = kAboveFirst;
  for (const TinyOrderData& order : Model().PreOrders) lowest = std::min(lowest, order.OrderId);
  const int value = static_cast<int>(MergeItemUtils::GetItemCurrentValue(configId));
  TesterLog("[PreOrder] {0} is there: {1} is made, worth {2}", configId, lowest - 1, value);
  Model().PreOrders.push_back({.OrderId = lowest - 1,
                               .HeadIcon = AnyHeadIcon(),
                               .NeedItems = {configId},
                               .RewardCoin = MergeOrderRules::GetCoinRewardByValue(static_cast<float>(value)),
                               .OrderValue = value,
                               .StrategyId = TLog::StrategyID::PreTrigger});
}

void MergeOrderProxy::FinishPreOrder(int orderId) {
  std::erase_if(Model().PreOrders, [=](const TinyOrderData& order) { return order.OrderId == orderId; });
  Save();
}

bool MergeOrderProxy::IsInPreOrder(const std::string& configId) const {
  const std::vector<TinyOrderData>& orders = Model().PreOrders;
  return std::any_of(orders.begin(), orders.end(), [&](const TinyOrderData& order) {
    return std::find(order.NeedItems.begin(), order.NeedItems.end(), configId) != order.NeedItems.end();
  });
}

std::string MergeOrderProxy::AnyHeadIcon() {
  engine::Random& chance = engine::Random::Instance();
  if (Table().empty()) return "";
  const std::vector<std::string> heads = engine::Split(Table()[chance.Range(0, std::ssize(Table()))]->HeadIcon, ',');
  return heads[chance.Range(0, std::ssize(heads))];
}

}  // namespace game
