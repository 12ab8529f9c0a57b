#include "game/orders/Serving.h"

#include <algorithm>
#include <utility>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/OrderEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/bubbles/SkyBubble.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

using Kind = ShownOrder::Kind;

// Returns the order's type for analytics.
std::string TypeOf(const ShownOrder& order) {
  switch (order.kind) {
    case Kind::InLine:
    case Kind::WalkIn:
      return engine::ToText(order.row->OrderType);
    case Kind::ForNewItem:
      return "preorder";
    case Kind::Heart:
      return "heartbeatorder";
    case Kind::Tiny:
      return "9999";
    case Kind::Opened:
      return "-1000";
  }
  return "";
}

// ---- payment

void Queue(const RewardHelper::Counts& items, const std::string& orderType) {
  for (const auto& [configId, count] : items) {
    if (BoardHooks::Instance().GiveToEvent(configId, count, orderType)) continue;
    Orders().AddOrderReward(
        {configId, {static_cast<int>(MergeItemSource::Order), TDGetSourceKey::OrderReward, orderType}, count});
  }
}

void Pay(const ShownOrder& order, const TimeBonus& bonus, ServeResult& served) {
  UserProxy& user = User();
  const std::string type = TypeOf(order);
  const auto paid = [&](Counter counter, int amount) { served.money.push_back({counter, amount, {counter, amount}}); };
  if (const int coins = order.coins + bonus.coins; coins > 0) {
    user.AddCoin(coins, false, CoinTransferScene::FinishOrder, type, order.orderId);
    paid(Counter::Coins, coins);
  }
  if (bonus.gems > 0) {
    user.AddDiamond(bonus.gems, {.exParam = "merge order",
                                 .notify = false,
                                 .scene = DiamondTransferScene::OrderTimeLimitReward,
                                 .OpenFrom = TLog::StoreShowSourceFrom::MergeOrderUI});
    paid(Counter::Diamonds, bonus.gems);
  }
  if (bonus.energy > 0) {
    Power().AddPower(PowerSceneType::OrderTimeLimitReward, bonus.energy, false);
    paid(Counter::Energy, bonus.energy);
  }
  if (order.tickets > 0) BoutiqueDay().AddTicket(order.tickets);
  served.items = order.rewardItems;
  served.items.insert(served.items.end(), bonus.items.begin(), bonus.items.end());
  Queue(served.items, type);
}

// ---- the order

void Finish(const ShownOrder& order) {
  MergeOrderProxy& orders = Orders();
  orders.Opened().RefreshTempOrder();
  switch (order.kind) {
    case Kind::InLine:
    case Kind::WalkIn:
      orders.Line().SetOrderDone(order.orderId);
      return orders.Line().RemoveNewTempOrder(order.orderId);
    case Kind::Opened:
      return orders.Opened().FinishTempOrder(order.orderId);
    case Kind::ForNewItem:
      return orders.NewItemOrders().FinishPreOrder(order.orderId);
    case Kind::Tiny:
      return orders.Tiny().FinishTinyOrder();
    case Kind::Heart:
      return;  // DirectDoneMergeOrderMgr handles these
  }
}

void ReportFinished(const ShownOrder& order, int value, int duration, const ServeResult& served,
                    const TimeBonus& bonus) {
  const bool usedDrawer =
      std::any_of(served.pieces.begin(), served.pieces.end(), [](const auto& one) { return !one.cell; });
  TLog::OrderRecordFinish report{.id = order.orderId,
                                 .duration = duration,
                                 .is_finish_limit_time = bonus.IsAny() ? "1" : "0",
                                 .self_order_value = value,
                                 .self_order_reward_coin = order.coins + bonus.coins,
                                 .self_order_items = Joined(order.needs, ';', [](const auto& need) { return need; }),
                                 .order_category = "tinyOrder",
                                 .has_bag_item = usedDrawer,
                                 .strategy_id = std::string(TLog::NameOf(order.strategy))};
  if (order.row) {
    report.order_category = OrderTerms::IsDynamicOrder(order.row->NeedItemsStr) ? "auto" : "other";
    report.dr_order_config_json = OrderTerms::GetDRMergeOrderJson(*order.row);
  }
  if (order.kind == Kind::Heart) {
    report.unique_id = order.trigger.unique_id;
    report.heartbeat_order_triger_type2 = engine::ToText(order.trigger.heartbeat_order_triger_type);
    report.pre_orderid = order.trigger.pre_orderid;
    report.pre_ordervalue = order.trigger.pre_ordervalue;
    report.pre_orderitems = order.trigger.pre_orderitems;
    report.heartbeat_item_list = order.trigger.heartbeat_item_list;
  }
  TLog::Send(report);
  ProxyManager::Get<StatusProxy>()->Model().OrderCompleteSave.Increase(engine::ToText(order.orderId));
}

// May drop bubbles from the served guest, with items that the other guests need.
std::vector<Board::Cell*> DropSkyBubbles(const ShownOrder& order, const MergeOrderProxy::ConfigIds& othersNeed) {
  const int room = ProxyManager::Get<MergeProxy>()->GetEmptySlot();
  return MainBoard::Instance().AddSkyBubbles(SkyBubble::TryCreateBubble(order.orderId, order.needs, othersNeed, room));
}

}  // namespace

TimeBonus TimeBonusOf(const ShownOrder& order) {
  TimeBonus bonus;
  if (!order.row || OrderTerms::GetTimeRewardLeftSeconds(*order.row) < 1) return bonus;
  // These ids are used for time bonuses only.
  const std::pair<std::string_view, int*> kinds[] = {{"1", &bonus.gems}, {"2", &bonus.energy}, {"3", &bonus.coins}};
  for (const auto& reward : DataTableUtils::ParseStringIntArray(order.row->LimitTimeReward, ';', ',')) {
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const auto& one) { return one.first == reward.strValue; });
    if (kind == std::end(kinds)) {
      bonus.items.emplace_back(reward.strValue, reward.nValue);
    } else {
      *kind->second += reward.nValue;
    }
  }
  return bonus;
}

ServeResult::Piece HandOver(const std::string& configId, TLog::ChessUseScene why) {
  MainBoard& board = MainBoard::Instance();
  std::vector<Board::Cell>& cells = board.Cells();
  const auto cell = std::find_if(cells.begin(), cells.end(), [&](const Board::Cell& one) {
    return one.HasUsableItem() && ItemConfig::GetMergeItemStringId(*one.itemStatus) == configId;
  });
  const bool isOnBoard = cell != cells.end();
  const ServeResult::Piece piece = isOnBoard ? ServeResult::Piece{board.Remove(*cell), &*cell}
                                             : ServeResult::Piece{ItemRules::RemoveStoredItems(configId)};
  if (!piece.item) return piece;
  ItemReports::ReportCost(*piece.item, why);
  if (!isOnBoard) {  // listeners count stored items too, so tell them as if it had left the board
    BoardHooks::Instance().ItemRemoved(configId);
    board.Changed();
  }
  return piece;
}

std::optional<ServeResult> Serve(const ShownOrder& order) {
  if (!MergeOrderProxy::HasAll(order.needs)) return std::nullopt;
  MergeOrderProxy& orders = Orders();
  const int value =
      order.IsOwn() ? order.value : static_cast<int>(MergeItemUtils::GetItemCurrentTotalValue(order.needs));
  const TimeBonus bonus = TimeBonusOf(order);
  if (order.row) orders.UpdateOrdersTime(MergeOrderProxy::Waiting::Ends, order.orderId);
  const int duration = order.row ? orders.GetOrderData(order.orderId)->duration : 0;  // the last order ends all records
  orders.SubOrderManager().OnOrderPrepareCommit(order);  // must see the guests before the line moves up
  orders.Line().SetLastSubmitOrderId(order.orderId);
  const MergeOrderProxy::ConfigIds othersNeed = orders.Line().GetMainOrderNeedItems(order.orderId);

  ServeResult served;
  SavedCounts& bubbles = ProxyManager::Get<StatusProxy>()->Model().OrderLuckyCountSave;
  for (const std::string& need : order.needs) {
    served.pieces.push_back(HandOver(need, TLog::ChessUseScene::OnOrder));
    if (order.row) bubbles.Decrease(need, DRCommonConfigHelper::LuckyBubbleTimes());
  }
  PlayerHooks::Instance().PassTaskDone(PassTask::FinishOrder, 1);
  Finish(order);
  Pay(order, bonus, served);
  orders.Tiny().ClearTinyOrderRecord();
  ReportFinished(order, value, duration, served, bonus);
  served.bubbles = DropSkyBubbles(order, othersNeed);
  orders.SubOrderManager().OnOrderCommit(order, value);
  orders.Changed();
  return served;
}

}  // namespace game
