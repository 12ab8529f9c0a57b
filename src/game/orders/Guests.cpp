/*
 * Gathers the orders from four saved sources into one list of ShownOrder for display. Each source
 * has its own record type, so an overload of Shown first brings it into the common form. The add
 * step in OrdersAtCounter then reports an order the first time it appears, marks the saved record
 * so that this happens once, and appends it. Reading the list therefore changes and saves the
 * model.
 */
#include "game/orders/Guests.h"

#include <algorithm>
#include <utility>

#include "game/merge/collection/MergeCollProxy.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

using Kind = ShownOrder::Kind;

// Ids and counts belong together by position, and the longer list is cut to the shorter. A "NULL"
// id or a count of 0 drops the pair: ids "A,NULL,B" with counts 2, 1, 0 give only two of A. The
// extra cat food comes from the saved order, not from the table.
RewardHelper::Counts RewardItemsOf(const DRMergeOrder& row, const MergeOrderItemData& order) {
  RewardHelper::Counts items;
  const std::vector<std::string> ids = engine::Split(row.RewardItemsStr, ',');
  for (size_t i = 0; i < std::min(ids.size(), row.RewardItemsNum.size()); ++i) {
    if (ids[i] != "NULL" && row.RewardItemsNum[i] > 0) items.emplace_back(ids[i], row.RewardItemsNum[i]);
  }
  if (order.exActCatFoodRewardNum > 0) {
    items.emplace_back(order.exActCatFoodRewardConfigId, order.exActCatFoodRewardNum);
  }
  return items;
}

// The id alone decides the kind here: 2500 is InLine, 3500 is WalkIn.
ShownOrder Shown(const DRMergeOrder& row, const MergeOrderItemData& order) {
  return {.orderId = row.OrderId,
          .kind = MergeOrderProxy::IsTempOrder(row.OrderId) ? Kind::WalkIn : Kind::InLine,
          .row = &row,
          .headIcon = row.HeadIcon,
          .needs = MergeOrderProxy::NeedsOf(row),
          .coins = OrderTerms::GetRewardCoin(row),
          .rewardItems = RewardItemsOf(row, order),
          .tickets = row.IsBoutiqueDayOrder ? row.RewardTicketsNum : 0,
          .strategy = order.StrategyId};
}

// These orders leave row null, which is how ForRecords tells them from table orders.
ShownOrder Shown(TinyOrderData& order, Kind kind) {
  return {.orderId = order.OrderId,
          .kind = kind,
          .headIcon = order.HeadIcon,
          .needs = order.NeedItems,
          .coins = order.RewardCoin,
          .strategy = order.StrategyId,
          .value = order.OrderValue,
          .isNew = order.TryMarkDisplayed(),
          .trigger = order.TLogData};
}

ShownOrder Shown(const TempOrderItemData& order) {
  ShownOrder shown{.orderId = order.OrderId,
                   .kind = Kind::Opened,
                   .headIcon = order.HeadIcon,
                   .needs = order.NeedItems,
                   .coins = order.RewardCoin};
  if (!order.RewardStr.empty()) shown.rewardItems = {{order.RewardStr, order.RewardStrNum}};
  return shown;
}

TLog::HeartbeatOrder ForRecords(const HeartOrderTrigger& trigger) {
  // The values are matched by position, so their order must follow the fields of HeartbeatOrder.
  return {static_cast<int>(trigger.heartbeat_order_triger_type),
          trigger.pre_orderid,
          trigger.pre_ordervalue,
          trigger.pre_orderitems,
          trigger.heartbeat_item_list,
          trigger.unique_id};
}

TLog::CreatedOrder ForRecords(const ShownOrder& order, int served) {
  TLog::CreatedOrder report{.id = order.orderId,
                            .sorting = served,
                            .items = order.needs,
                            .coins = order.coins,
                            .strategy = order.row ? TLog::StrategyID::Origin : order.strategy,
                            .goalValue = static_cast<int>(MergeItemUtils::GetItemCurrentTotalValue(order.needs))};
  // Type, reward text, category and JSON exist only for table orders. The reward text is the
  // table's own, without the extra cat food that the guest may show.
  if (order.row) {
    report.type = order.row->OrderType;
    report.rewardItems = order.row->RewardItemsStr;
    report.category = OrderTerms::IsDynamicOrder(order.row->NeedItemsStr) ? "auto" : "other";
    report.rowAsJson = OrderTerms::GetDRMergeOrderJson(*order.row);
  }
  if (order.kind == Kind::Heart) report.heartbeat = ForRecords(order.trigger);
  return report;
}

// Called when an order is shown for the first time. Tells analytics and the collection book what it asks for.
void OnNewMergeOrderCreated(const ShownOrder& order, int served) {
  const TLog::CreatedOrder report = ForRecords(order, served);
  TLog::ThinkingOrderRecordCreate(report);
  TLog::OrderRecordCreate(report);
  ProxyManager::Get<MergeCollProxy>()->AddOrderProduceMergeItemsId(order.needs);
  ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase(engine::ToText(order.orderId));
}

}  // namespace

std::vector<ShownOrder> OrdersAtCounter() {
  MergeOrderProxy& orders = Orders();
  MergeOrderModel& model = orders.Model();
  std::vector<ShownOrder> all;
  // Takes the saved record by reference, since the flags set here have to last.
  const auto add = [&](auto& order, ShownOrder shown) {
    if (!order.DisplayedPast) {
      order.DisplayedPast = true;
      // Evaluated only on the first showing, so pieces collected later don't turn it on.
      order.CanBeDoneWhenDisplay |= MergeOrderProxy::HasAll(shown.needs);
      OnNewMergeOrderCreated(shown, model.FinishOrderCount);
      orders.Save();
    }
    shown.couldBeDoneAtOnce = order.CanBeDoneWhenDisplay;
    all.push_back(std::move(shown));
  };
  const auto isOver = [](const TinyOrderData& order) { return !MergeOrderProxy::HasAll(order.NeedItems); };
  // An order made for a new item leaves as soon as the player lacks one of its pieces. This comes
  // before the loop, so that such an order is neither shown nor reported.
  if (std::erase_if(model.PreOrders, isOver) > 0) orders.Save();
  for (TinyOrderData& order : model.PreOrders) add(order, Shown(order, Kind::ForNewItem));
  for (TinyOrderData& order : model.DirectDoneOrderData.DirectDoneOrders) add(order, Shown(order, Kind::Heart));
  orders.Line().CheckFinishAllOrder();  // the player may have served everybody before reaching the level for more
  for (const DRMergeOrder* row : orders.Line().GetCurrentShowOrderItems()) {
    // The reference is used up within this turn, because the next call may create an entry and
    // move the others in memory.
    MergeOrderItemData& order = *orders.GetOrderData(row->OrderId, true);
    add(order, Shown(*row, order));
  }
  for (TempOrderItemData& order : model.TempMergeOrderDatas) {
    // An order with a gap of 1 or more is held back and stays unreported until the gap is gone.
    if (order.OrderGap < 1) add(order, Shown(order));
  }
  return all;
}

}  // namespace game
