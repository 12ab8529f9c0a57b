#include "game/orders/OrderMessages.h"

#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"

namespace game {

OrderMessages::Messages OrderMessages::Convert(const OrderLine::Rows& orders) {
  Messages messages;
  for (const DRMergeOrder* order : orders) {
    const MergeOrderProxy::ConfigIds needs = MergeOrderProxy::NeedsOf(*order);
    messages.push_back({engine::ToText(order->OrderId), needs, OrderTerms::GetRewardCoin(*order),
                        static_cast<int>(MergeItemUtils::GetItemCurrentTotalValue(needs))});
  }
  return messages;
}

OrderMessages::Messages OrderMessages::Convert(const std::vector<TinyOrderData>& orders) {
  Messages messages;
  for (const TinyOrderData& order : orders) {
    messages.push_back({engine::ToText(order.OrderId), order.NeedItems, order.RewardCoin, order.OrderValue});
  }
  return messages;
}

}  // namespace game
