/*
 * Makes short series of orders from items chosen off the player's board. A series can start when
 * enough energy is spent in a day, on the day's first visit to the board, or after another order
 * is handed in. Trigger checks that nothing stands in the way and stores the items, then
 * ShowNextOrder turns them into one order at a time, with the next one following when the last is
 * committed. OnOrderPrepareCommit has to run before the items leave the board and OnOrderCommit
 * after it, since the first notes what the second compares with.
 */
#include "game/orders/rules/DirectDoneMergeOrderMgr.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/base/run/Random.h"
#include "engine/base/text/Guid.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/TesterLog.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/rules/LogKey.h"
#include "game/orders/state/ShownOrder.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

bool TakeOne(std::vector<std::string>& ids, const std::string& id) {
  const auto found = std::find(ids.begin(), ids.end(), id);
  if (found == ids.end()) return false;
  // Removes a single match, since the same id can be listed several times: taking a from a, a, b
  // leaves a, b.
  ids.erase(found);
  return true;
}

}  // namespace

void DirectDoneMergeOrderMgr::OnRegister() {
  BoardHooks& board = BoardHooks::Instance();
  board.EnergySpent.Add(engine::On<&DirectDoneMergeOrderMgr::OnEnergyCost>(this));
  board.ItemRemoved.Add(engine::On<&DirectDoneMergeOrderMgr::OnBoardItemDisappear>(this));
}

bool DirectDoneMergeOrderMgr::IsOpened() const {
  return ABTestHelper::Instance().IsDirectDoneOrderExp() &&
         User().MergeLevel() >= DRCommonConfigHelper::DDO_OrderOpenMinLevel();
}

DirectDoneOrderData& DirectDoneMergeOrderMgr::Data() {
  return orders_.Model().DirectDoneOrderData;
}

// ---- day by day

void DirectDoneMergeOrderMgr::OnEnergyCost(int energy) {
  // Both daily triggers test and clear this flag, so once one of them has fired, the other stays
  // quiet.
  if (!mayTriggerByDay_ || !IsOpened()) return;
  DirectDoneOrderData& data = Data();
  // The first energy spent on a new day starts the count at 0 and draws a new threshold. This has
  // to come before the amount is added, or the day would begin with the old total.
  if (TimeUtils::IsNewDay(data.SpendEnergyDate)) {
    const Vector2Int range = DRCommonConfigHelper::DDO_OrderCostEnergy();
    data.SpendEnergyDate = engine::DateTime::Now();
    data.SpendEnergy = 0;
    data.SpendEnergyTriggerThreshold = engine::Random::Instance().Range(range.x, range.y);
  }
  // Accepts the amount with either sign. With a threshold of 50, spending 30 and then 20 is
  // enough, as reaching the threshold counts.
  data.SpendEnergy += std::abs(energy);
  orders_.Save();
  if (data.SpendEnergy < data.SpendEnergyTriggerThreshold) return;
  mayTriggerByDay_ = false;
  Trigger(order_triger_type::FirstLogin);
}

void DirectDoneMergeOrderMgr::OnEnterMergeScene() {
  DirectDoneOrderData& data = Data();
  if (!mayTriggerByDay_ || !IsOpened() || !TimeUtils::IsNewDay(data.FirstEnterMergeGameDateDaily)) return;
  // Noted before the other conditions are checked, so this test is made once a day even if nothing
  // comes of it.
  data.FirstEnterMergeGameDateDaily = engine::DateTime::Now();
  orders_.Save();
  const int freeCells = ProxyManager::Get<MergeProxy>()->GetEmptySlot();
  // Goes on only if no energy has been spent today and the board has few free cells left.
  if (!TimeUtils::IsNewDay(data.SpendEnergyDate) || freeCells > DRCommonConfigHelper::DDO_MaxEmptySlots()) return;
  data.SpendEnergyDate = engine::DateTime::Now();
  mayTriggerByDay_ = false;
  Trigger(order_triger_type::FirstLoginAndLessEmptySlot);
}

// ---- by what was served

void DirectDoneMergeOrderMgr::OnOrderPrepareCommit(const ShownOrder& order) {
  if (!IsOpened()) return;
  // Handing over items also reports them as removed from the board. Noting them here lets
  // OnBoardItemDisappear tell them from the same kind of item kept for a later order.
  if (order.kind == ShownOrder::Kind::Heart) inHand_ = order.needs;
  orders_.AddFinishedOrderToRecordQueue({order.orderId, order.couldBeDoneAtOnce});
  // Only orders that couldn't be done at once shorten the cool-down that CheckHighValue tests.
  if (!order.couldBeDoneAtOnce) --orders_.Model().HighValueOrderCoolDownForDirectDoneOrder;
  // Keeps the orders on show before the change, so that AnyNewOneFits can tell which ones came
  // afterwards.
  shownBefore_.clear();
  for (const DRMergeOrder* shown : orders_.Line().LastShowOrders()) shownBefore_.push_back(shown->OrderId);
}

void DirectDoneMergeOrderMgr::OnOrderCommit(const ShownOrder& order, int value) {
  inHand_.clear();
  if (order.kind == ShownOrder::Kind::Heart) {
    // The finished order has to go first, because ShowNextOrder does nothing while one is still
    // listed.
    std::erase_if(Data().DirectDoneOrders, [&](const TinyOrderData& one) { return one.OrderId == order.orderId; });
    orders_.Save();
  }
  // If the series goes on, nothing else is checked. After its last order, the checks below run as
  // for any other order.
  if (!IsOpened() || (order.kind == ShownOrder::Kind::Heart && ShowNextOrder())) return;
  if (IsHighValueOrder(value)) {
    CheckHighValue(order, value);
  } else {
    CheckHistory(order, value);
  }
}

// Returns whether the value is high: above a fixed limit at low levels, and later compared with the price of the next
// task.
bool DirectDoneMergeOrderMgr::IsHighValueOrder(int value) {
  constexpr int kUnreachable = 999999;
  const std::vector<int> rule = DRCommonConfigHelper::DDO_DirectDoneOrderTriggerByLevel();
  // The rule holds a level, a factor for the price of the next task and a cool-down. Refusing a
  // shorter one here also protects CheckHighValue, which reads the same list without checking its
  // size.
  if (rule.size() < 3) return false;
  const bool isEarly = User().MergeLevel() < rule[0];
  // With a factor of 2 and a next task that costs 150, an order counts as high from a value of
  // 300.
  return value >= (isEarly ? DRCommonConfigHelper::DDO_OrderOpenHighValue() : rule[1] * NextTaskCost(kUnreachable));
}

bool DirectDoneMergeOrderMgr::AnyNewOneFits() {
  const MergeOrderProxy::Rows shown = orders_.Line().GetRealOrderList();
  return std::any_of(shown.begin(), shown.end(), [this](const DRMergeOrder* order) {
    const bool isNew = !engine::Contains(shownBefore_, order->OrderId);
    return isNew && orders_.IsOrderCanBeDone(order->OrderId);
  });
}

void DirectDoneMergeOrderMgr::CheckHighValue(const ShownOrder& order, int value) {
  // A new order that the player can already fill makes an extra one unnecessary.
  if (AnyNewOneFits()) return;
  const std::vector<int> rule = DRCommonConfigHelper::DDO_DirectDoneOrderTriggerByLevel();
  int& coolDown = orders_.Model().HighValueOrderCoolDownForDirectDoneOrder;
  if (User().MergeLevel() >= rule[0]) {
    // From the rule's level on, a cool-down applies. Set to 3, it drops by one with each order
    // that couldn't be done at once and blocks while it is 0 or more, so the fourth such order is
    // the first that can pass.
    if (coolDown >= 0) return;
    coolDown = rule[2];
  }
  Trigger(order_triger_type::HighValueOrderCommit, {.pre_orderid = engine::ToText(order.orderId),
                                                    .pre_ordervalue = engine::ToText(value),
                                                    .pre_orderitems = AsText(order.needs)});
}

void DirectDoneMergeOrderMgr::CheckHistory(const ShownOrder& order, int value) {
  std::vector<OrderSubmitRecord>& last = orders_.Model().OrderSubmitSeqForLowValueOrder;
  const int recordCount = DRCommonConfigHelper::DDO_CompleteOrderHistoryRecordsCount();
  // Nothing is judged until enough orders have been recorded, and the list is emptied after each
  // judgement, so every record is used for one decision at most.
  if (std::ssize(last) < recordCount) return;
  const auto quickOrders = static_cast<int>(
      std::count_if(last.end() - recordCount, last.end(), [](const auto& one) { return one.CanBeDoneWhenDisplay; }));
  TLog::HeartbeatOrderTriggerJudge(last.size(), quickOrders);
  last.clear();
  orders_.Save();
  // Enough orders that could be done as soon as they appeared mean no help is needed. With 5
  // records and a limit of 2, one such order among the five still leads to a trigger.
  if (quickOrders >= DRCommonConfigHelper::DDO_DirectCompleteOrderCount()) return;
  Trigger(order_triger_type::LowValueOrderCommit, {.pre_orderid = engine::ToText(order.orderId),
                                                   .pre_ordervalue = engine::ToText(value),
                                                   .pre_orderitems = AsText(order.needs)});
}

// ---- the orders

void DirectDoneMergeOrderMgr::Trigger(order_triger_type type, HeartOrderTrigger why) {
  DirectDoneOrderData& data = Data();
  const engine::DateTime now = engine::DateTime::Now();
  const bool isTooEarly =
      data.PreTrigger <= now && now < data.PreTrigger.AddSeconds(DRCommonConfigHelper::DDO_CoolDownSeconds());
  const auto isKnown = [](const std::string& id) { return ItemConfig::GetMergeItem(id) != nullptr; };
  const bool isBusy =
      std::any_of(data.CachedItemsId.begin(), data.CachedItemsId.end(), isKnown) || !data.DirectDoneOrders.empty();
  TesterLog("{0}reason {1}{2}", LogKey, type,
            isTooEarly ? ", too early"
            : isBusy   ? ", the last orders are not finished"
                       : "");
  if (isTooEarly || isBusy) return;
  data.CachedItemsId = GetBoardItemsForDirectDoneMergeOrder();
  TesterLog("{0}made from these items: {1}", LogKey, AsText(data.CachedItemsId));
  // Returns before the time is noted, so finding no suitable items doesn't start the cool-down.
  if (data.CachedItemsId.empty()) return;
  data.PreTrigger = now;
  // Tells ShowNextOrder that the next order is the first of its series.
  data.PreOrderObjectsCount = 0;
  // Replaces the whole record, so the fields below have to be filled in afterwards.
  data.TLogDatas = std::move(why);
  data.TLogDatas.heartbeat_order_triger_type = type;
  data.TLogDatas.heartbeat_item_list = AsText(data.CachedItemsId);
  data.TLogDatas.unique_id = engine::NewGuid();
  ShowNextOrder();
}

// The first order of a series asks for two items, and each later one for a single item.
bool DirectDoneMergeOrderMgr::ShowNextOrder() {
  constexpr int kFirstId = -39999, kEnd = -3000;
  DirectDoneOrderData& data = Data();
  if (data.CachedItemsId.empty() || !data.DirectDoneOrders.empty()) return false;
  // Reads the old count and sets it to 1 in one step. Four stored items thus become orders for 2,
  // 1 and 1, and a single stored item gives a first order for one.
  const size_t count =
      std::min<size_t>(std::exchange(data.PreOrderObjectsCount, 1) == 0 ? 2 : 1, data.CachedItemsId.size());
  const auto end = data.CachedItemsId.begin() + static_cast<int>(count);
  ConfigIds needs(data.CachedItemsId.begin(), end);
  data.CachedItemsId.erase(data.CachedItemsId.begin(), end);
  std::erase_if(
      needs, [](const std::string& id) { return !ItemConfig::GetMergeItem(id); });  // the game may have dropped items
  // The ids run upwards from -39999 to -3001 and then start again. A counter still at 0 is past
  // the end as well, so it also begins at -39999.
  if (++data.CurUsedOrderId >= kEnd) data.CurUsedOrderId = kFirstId;
  const int value = static_cast<int>(MergeItemUtils::GetItemCurrentTotalValue(needs));
  TesterLog("{0}{1} asks for {2}, worth {3}", LogKey, data.CurUsedOrderId, AsText(needs), value);
  data.DirectDoneOrders.push_back({.OrderId = data.CurUsedOrderId,
                                   .HeadIcon = orders_.NewItemOrders().PickHeadIcon(),
                                   .NeedItems = std::move(needs),
                                   .RewardCoin = MergeOrderRules::GetCoinRewardByValue(static_cast<float>(value)),
                                   .OrderValue = value,
                                   .StrategyId = TLog::StrategyID::HeartbeatOrder,
                                   .CanBeDoneWhenDisplay = true,
                                   .TLogData = data.TLogDatas});
  orders_.Save();
  orders_.Changed();
  return true;
}

// Removes the item from those kept for later orders, unless it was handed over for the current one.
void DirectDoneMergeOrderMgr::OnBoardItemDisappear(const std::string& configId) {
  if (TakeOne(inHand_, configId)) return;
  // Saves only if an item was really taken out, as most removals have nothing to do with these
  // orders.
  if (TakeOne(Data().CachedItemsId, configId)) orders_.Save();
}

}  // namespace game
