/*
 * Keeps the items and coins worked out for orders in the model's lstDynamicInfo. The getters look
 * there first, let the rules calculate what is missing, and then read the record again. A record
 * is created as soon as somebody looks for it, so its existence says nothing about the items: they
 * count as chosen only if their string isn't empty.
 */
#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/OrderEvents.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"

namespace game {

// Searches from the back, so the record added last wins. Adding or removing records can invalidate
// the returned reference, so don't keep it across such calls.
DynamicOrderInfo& DynamicOrders::DynamicInfoOf(int orderId) {
  std::vector<DynamicOrderInfo>& infos = orders_.Model().lstDynamicInfo;
  const auto found =
      std::find_if(infos.rbegin(), infos.rend(), [=](const auto& one) { return one.OrderId == orderId; });
  if (found != infos.rend()) return *found;
  infos.push_back({.OrderId = orderId});
  return infos.back();
}

void DynamicOrders::ChooseNeeds(const DRMergeOrder& order) {
  if (!OrderTerms::IsOrderReady(order)) CalculateDynamicData(order);
}

const std::string& DynamicOrders::GetDynamicOrderNeedItemString(const DRMergeOrder& order) {
  // If the rules come up with an empty string, the order still counts as undecided, and the next
  // request calculates again.
  if (!HashDynamicInfo(order.OrderId)) CalculateDynamicData(order);
  return DynamicInfoOf(order.OrderId).NeedItemsStr;
}

bool DynamicOrders::HashDynamicInfo(int orderId) const {
  const std::vector<DynamicOrderInfo>& infos = orders_.Model().lstDynamicInfo;
  return std::any_of(infos.rbegin(), infos.rend(),
                     [=](const auto& one) { return one.OrderId == orderId && !one.NeedItemsStr.empty(); });
}

void DynamicOrders::CalculateDynamicData(const DRMergeOrder& order) {
  const MergeOrderRules::Contents contents = orders_.OrderRules().Calculate(order.OrderId, order.OrderValue);
  // Fetched only after Calculate(), so that no change to the list during that call can leave the
  // reference dangling.
  DynamicOrderInfo& info = DynamicInfoOf(order.OrderId);
  info.NeedItemsStr = contents.items;
  info.RewardCoin = contents.rewardCoin;
  orders_.Save();
  if (info.RewardCoin > 1) return;
  engine::Log::Error(engine::Format("CalculateDynamicData() Warning! orderId: {0}, itemsStr: {1}, rewardCoin: {2}",
                                    order.OrderId, info.NeedItemsStr, info.RewardCoin));
}

// Coins of 1 are worked out again if the table gives the items: the player may have had no box that tells what they are
// worth.
int DynamicOrders::GetRewardCoin(const DRMergeOrder& order) {
  const int known = DynamicInfoOf(order.OrderId).RewardCoin;
  if (!OrderTerms::IsDynamicOrder(order.NeedItemsStr)) {
    // Unlike below, a reward of 1 may be calculated again here, because the items are fixed by the
    // table. For an open order that would replace the items too, so only 0 counts as unknown
    // there.
    if (known <= 1) CalculateOnlyCoinReward(order);
  } else if (known == 0) {
    CalculateDynamicData(order);
  }
  return DynamicInfoOf(order.OrderId).RewardCoin;
}

void DynamicOrders::CalculateOnlyCoinReward(const DRMergeOrder& order) {
  const float value = MergeItemUtils::GetItemCurrentTotalValue(order.NeedItemsStr);
  const int coins = MergeOrderRules::GetCoinRewardByValue(value);
  DynamicOrderInfo& info = DynamicInfoOf(order.OrderId);
  // An order that stays at 1 coin gets here on every request. Leaving when nothing has changed
  // avoids saving and logging each time.
  if (std::exchange(info.RewardCoin, coins) == coins) return;
  orders_.Save();
  engine::Log::Info(engine::Format(
      "CalculateOnlyCoinReward() orderId: {0}, Config NeedItemsStr: {1}, totalValue: {2}, rewardCoin: {3}",
      order.OrderId, order.NeedItemsStr, value, coins));
  if (coins > 1) return;
  engine::Log::Error(engine::Format("CalculateOnlyCoinReward() Warning! orderId: {0}, totalValue: {1}, rewardCoin: {2}",
                                    order.OrderId, value, coins));
}

void DynamicOrders::CreateDebugDynamicInfo(int orderId, const std::string& needItems) {
  constexpr int kCoins = 100;
  // Replaces the whole record. The coins are above 1, so GetRewardCoin() leaves them alone.
  DynamicInfoOf(orderId) = {.OrderId = orderId, .NeedItemsStr = needItems, .RewardCoin = kCoins};
  orders_.Save();
}

void DynamicOrders::RemoveDynamicInfo(int orderId) {
  // The coins go together with the items, so both are worked out anew on the next request.
  std::erase_if(orders_.Model().lstDynamicInfo, [=](const DynamicOrderInfo& info) { return info.OrderId == orderId; });
}

void DynamicOrders::CheckDynamicOrderCreateTooEarly() {
  constexpr int kOrdersAhead = 10;
  if (orders_.Model().IsFinshAllOrder) return;
  const int last = orders_.MaxFinishOrderId();
  // The distance is measured by id: if the last finished order is 100, records up to 110 stay and
  // 111 is removed.
  const auto isTooEarly = [=](const DynamicOrderInfo& info) { return info.OrderId > last + kOrdersAhead; };
  const auto removed = std::erase_if(orders_.Model().lstDynamicInfo, isTooEarly);
  if (removed == 0) return;
  TLog::AddWithBaseParams("remove_too_early_dynamic_order_info",
                          {"maxFinishOrderId", AsText(last), "removeCount", AsText(removed)});
  TLog::ThinkingRemoveTooEarlyDynamicOrderInfo(last, static_cast<int>(removed));
  orders_.Save();
}

}  // namespace game
