/*
 * Works out which table orders stand at the counter and which wait behind them. GetRealOrderList()
 * rebuilds shownNext_ and queue_ from the table, and GetCurrentShowOrderItems() adds walk-ins and
 * testers' orders, sorts the result and keeps it in lastShown_, which the check for walk-ins
 * reads. Reading the line therefore changes state: it chooses items, drops early orders that have
 * lost their item and may save. Serving an order goes through SetOrderDone(), which marks a line
 * order as done before the line is rebuilt.
 */
#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "game/core/TesterLog.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/StringUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/orders/rules/LogKey.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

bool Contains(const OrderLine::Rows& rows, const DRMergeOrder& order) {
  // Compares addresses, so the order has to be the table's own row; a copy with the same id would
  // not be found.
  return engine::Contains(rows, &order);
}

int MergeLevel() {
  return User().MergeLevel();
}

// Adds the orders that testers have chosen. Unknown ids are logged and dropped.
void AddEditorTestOrders(std::vector<int>& added, OrderLine::Rows& shown) {
  // The predicate also does the adding. Valid ids stay in the list and are added again at the next
  // rebuild, until SetOrderDone() erases them.
  std::erase_if(added, [&](int orderId) {
    const DRMergeOrder* order = OrderConfig::Get(orderId);
    if (!order) {
      engine::Log::Error(engine::Format("AddEditorTestOrders() Add Order Failed for Invalid OrderId: {0}", orderId));
    } else if (!Contains(shown, *order)) {
      shown.push_back(order);
    }
    return order == nullptr;
  });
}

// Sets a flag until the end of the block.
class Marked {
 public:
  explicit Marked(bool& flag) : flag_(flag) { flag_ = true; }
  // Sets false rather than the earlier value, so the flag must be false when the block is entered.
  // The destructor also covers early returns and exceptions.
  ~Marked() { flag_ = false; }

 private:
  bool& flag_;
};

// Returns whether the order asks for all these pieces, counting duplicates.
bool AsksForAll(const DRMergeOrder& order, const std::vector<std::string>& pieces) {
  // Works on a copy from which matched pieces are struck off. If the order needs a,b and the
  // pieces are a,a, the first a is struck off and the second finds nothing, so the result is
  // false. With no pieces the result is true.
  std::vector<std::string> needs = MergeOrderProxy::NeedsOf(order);
  return std::all_of(pieces.begin(), pieces.end(), [&](const std::string& piece) {
    const auto found = std::find(needs.begin(), needs.end(), piece);
    if (found == needs.end()) return false;
    needs.erase(found);
    return true;
  });
}

void LogForTesters(const OrderLine::Rows& queue) {
  if (!TestConfig::IsEnableLog()) return;
  std::string wishes;
  for (const DRMergeOrder* order : queue) {
    wishes +=
        engine::Format("{0},{1};", order->OrderId, StringUtil::AddGreenColor(OrderTerms::GetNeedItemString(*order)));
  }
  TesterLog("{0}【排队订单组】共{1}个: {2}", LogKey, queue.size(), wishes);
}

}  // namespace

int OrderLine::CurrentRealOrderShowNum() const {
  // A level without a row still gets one place.
  const auto* level = FindRow<DRMergeLevel>(MergeLevel());
  return level ? level->OrderNum : 1;
}

int OrderLine::CurrentMaxShowNum() {
  // UseTempOrders() also records walk-ins as known and compares them with lastShown_, so this is
  // more than a plain count.
  return static_cast<int>(UseTempOrders().size()) + CurrentRealOrderShowNum();
}

bool OrderLine::MayShow(const DRMergeOrder& order) {
  return !MergeOrderProxy::IsTempOrder(order.OrderId) && !order.IsBoutiqueDayOrder && order.OrderId != lastSubmitted_ &&
         !orders_.IsOrderDone(order.OrderId);
}

void OrderLine::ShowNext(const DRMergeOrder& order) {
  // Items are chosen before the order is listed, so whoever reads the list can ask for its needs.
  orders_.Dynamic().ChooseNeeds(order);
  shownNext_.push_back(&order);
}

OrderLine::Rows OrderLine::GetRealOrderList() {
  // An error while items are chosen makes a record, which asks for the orders as well
  if (isMoving_) return {};
  const Marked moving(isMoving_);
  shownNext_.clear();
  queue_.clear();
  // The boutique order goes in first and counts towards the places. With three places, the line
  // then adds two orders.
  if (BoutiqueDay().HasStarted()) {
    const Rows& table = orders_.Table();
    const auto next = std::find_if(table.begin(), table.end(), [this](const DRMergeOrder* order) {
      return order->IsBoutiqueDayOrder && order->OrderId != lastSubmitted_ && !orders_.IsOrderDone(order->OrderId);
    });
    if (next != table.end()) ShowNext(**next);
  }
  if (orders_.Model().IsFinshAllOrder) {
    ShowLoop();
  } else {
    ShowLine();
    ShowPreOrders();
  }
  // Has to come last, because the queue leaves out what is already in shownNext_.
  FillQueue();
  return shownNext_;
}

// All orders are served, so those of the last part return again and again.
void OrderLine::ShowLoop() {
  const int places = CurrentRealOrderShowNum();
  for (const DRMergeOrder* order : orders_.Table()) {
    if (std::ssize(shownNext_) >= places) return;
    if (order->IsLoop == 1 && MayShow(*order)) ShowNext(*order);
    // The check above has returned if the places were full before this row, so reaching the number
    // here means that this order took the last one. With too few orders to fill the places,
    // lastAdded_ keeps its earlier value.
    if (std::ssize(shownNext_) >= places) lastAdded_ = order->OrderId;
  }
}

void OrderLine::ShowLine() {
  const int level = MergeLevel(), places = CurrentRealOrderShowNum();
  for (const DRMergeOrder* order : orders_.Table()) {
    // Rows that don't qualify are skipped without ending the search, so a later row with a lower
    // level limit can still move up.
    if (order->LevelLimit > level || !MayShow(*order) || !orders_.HasFinishPreOrder(*order)) continue;
    ShowNext(*order);
    if (std::ssize(shownNext_) < places) continue;
    lastAdded_ = order->OrderId;
    return;
  }
}

// Adds orders from further back that ask for what the player has just made, while the player has it.
void OrderLine::ShowPreOrders() {
  std::vector<int>& ids = orders_.Model().preOrderIdList;
  bool changed = false;
  // Runs backwards because erasing shifts the ids behind. With 7, 8, 9, erasing 8 moves 9 to a
  // position that was already visited.
  for (size_t i = ids.size(); i-- > 0;) {
    const DRMergeOrder* order = OrderConfig::Get(ids[i]);
    const bool isThere =
        order && MergeOrderProxy::HasAll(MergeOrderProxy::NeedsOf(*order)) && !orders_.IsOrderDone(ids[i]);
    if (order) {
      const auto strategy = isThere ? TLog::StrategyID::PreTrigger : TLog::StrategyID::Origin;
      // Writes the strategy and notes whether it differed. An order that loses its item goes back
      // to Origin, so it no longer counts as triggered early if the line reaches it later.
      changed |= std::exchange(orders_.GetOrderData(ids[i], true)->StrategyId, strategy) != strategy;
    }
    changed |= !isThere;
    if (!isThere) {
      ids.erase(ids.begin() + static_cast<int>(i));
    } else if (!Contains(shownNext_, *order)) {
      // Neither the number of places nor the level limit is checked, so these orders come on top
      // of the normal ones. One that is already shown keeps its id in the list but isn't added
      // twice.
      ShowNext(*order);
    }
  }
  // The line is rebuilt often, so it saves once after the loop, and just when an id or a strategy
  // has changed.
  if (changed) orders_.Save();
}

void OrderLine::FillQueue() {
  constexpr size_t kMaxOrders = 10;
  for (const DRMergeOrder* order : orders_.Table()) {
    if (queue_.size() == kMaxOrders) break;
    // Level limits and preceding orders are not checked here, so the queue can hold orders that
    // can't move up yet. Once all orders are served, just the looping ones qualify.
    const bool isCandidate = !orders_.Model().IsFinshAllOrder || order->IsLoop == 1;
    if (isCandidate && MayShow(*order) && !Contains(shownNext_, *order)) queue_.push_back(order);
  }
  for (const DRMergeOrder* order : queue_) orders_.Dynamic().ChooseNeeds(*order);
  LogForTesters(queue_);
}

std::vector<int> OrderLine::GetRealOrderIdList() {
  std::vector<int> ids;
  for (const DRMergeOrder* order : GetRealOrderList()) ids.push_back(order->OrderId);
  return ids;
}

OrderLine::Rows OrderLine::GetCurrentShowOrderItems() {
  // Leaves before lastShown_ is touched; otherwise a nested call would replace it with an empty
  // list.
  if (isMoving_) return {};
  Rows shown = GetRealOrderList();
  // UseTempOrders() compares walk-ins with lastShown_, so the new line has to be stored first.
  // Otherwise they would be checked against the previous one.
  SetLastShowOrders(shown);
  const Rows others = UseTempOrders();
  shown.insert(shown.end(), others.begin(), others.end());
  AddEditorTestOrders(orders_.lstAddOrders, shown);
  std::stable_sort(shown.begin(), shown.end(), [](const DRMergeOrder* a, const DRMergeOrder* b) {
    // Higher SortOrder first, then lower Id. Orders with SortOrder/Id of 5/9, 7/3 and 5/2 end up
    // as 7/3, 5/2, 5/9.
    return a->SortOrder != b->SortOrder ? a->SortOrder > b->SortOrder : a->Id < b->Id;
  });
  SetLastShowOrders(std::move(shown));
  return lastShown_;
}

void OrderLine::CheckFinishAllOrder() {
  // The level is tested first to spare lower levels a rebuild. Don't call this while
  // GetRealOrderList() is running: its nested call returns an empty list, which would count here
  // as nothing left to serve.
  if (MergeLevel() >= kLoopLevel && GetRealOrderList().empty()) orders_.BeginAgain();
}

OrderLine::Rows OrderLine::UseTempOrders() {
  Rows shown;
  for (const DRMergeOrder* order : orders_.Table()) {
    if (!MergeOrderProxy::IsTempOrder(order->OrderId) || order->OrderType == OpenedOrders::kType) continue;
    const std::vector<std::string> needs = MergeOrderProxy::NeedsOf(*order);
    // Walk-ins who want a single piece wait until SetOrderDone() has seen the order that sets
    // IsStartTempOrder. Those who want several may come before that.
    const bool mayCome = needs.size() != 1 || orders_.Model().IsStartTempOrder;
    if (!mayCome || !MergeOrderProxy::HasAll(needs) || CheckIncludeInMainOrder(needs)) continue;
    const auto isNew = [this](const std::string& need) { return orders_.NewItemOrders().IsInPreOrder(need); };
    // An item that a pre-order asks for is left to that order, so no walk-in competes for it.
    if (std::any_of(needs.begin(), needs.end(), isNew)) continue;
    if (!orders_.HasFinishPreOrder(*order)) continue;
    shown.push_back(order);
    CheckNewTempOrder(order->OrderId);
  }
  return shown;
}

std::vector<std::string> OrderLine::GetMainOrderNeedItems(int withoutOrderId) {
  std::vector<std::string> all;
  for (const DRMergeOrder* order : GetCurrentShowOrderItems()) {
    // The list includes walk-ins. Orders that aren't ready are left out, and an item needed twice
    // is listed twice.
    if (order->OrderId == withoutOrderId || !OrderTerms::IsOrderReady(*order)) continue;
    const std::vector<std::string> needs = MergeOrderProxy::NeedsOf(*order);
    all.insert(all.end(), needs.begin(), needs.end());
  }
  return all;
}

std::vector<std::string> OrderLine::GetOrderNeedItems(int withoutOrderId) {
  std::vector<std::string> all = GetMainOrderNeedItems(withoutOrderId);
  const std::vector<TinyOrderData>& tiny = orders_.Model().TinyOrders;
  if (!tiny.empty() && tiny.front().OrderId != withoutOrderId) {
    all.insert(all.end(), tiny.front().NeedItems.begin(), tiny.front().NeedItems.end());
  }
  return all;
}

std::vector<const DRMergeItem*> OrderLine::GetOrderNeedItemsConfig(int withoutOrderId) {
  std::vector<const DRMergeItem*> rows;
  for (const std::string& need : GetOrderNeedItems(withoutOrderId)) {
    // Ids without a row are dropped, so the result can be shorter than the list of needs and can't
    // be matched to it by index.
    if (const DRMergeItem* row = ItemConfig::GetMergeItem(need)) rows.push_back(row);
  }
  return rows;
}

bool OrderLine::CheckIncludeInMainOrder(const std::vector<std::string>& paramItems) const {
  return std::any_of(lastShown_.begin(), lastShown_.end(), [&](const DRMergeOrder* order) {
    // Walk-ins are left out because lastShown_ may already hold them, and each would then match
    // itself and disappear. One order has to cover all the pieces; two that share them don't
    // count.
    return !MergeOrderProxy::IsTempOrder(order->OrderId) && OrderTerms::IsOrderReady(*order) &&
           AsksForAll(*order, paramItems);
  });
}

void OrderLine::SetOrderDone(int orderId) {
  MergeOrderModel& model = orders_.Model();
  std::erase(orders_.lstAddOrders, orderId);
  // Sent before the order is counted and marked as done.
  EventManager::Instance().NotifyEvent(EventId::OrderDone, {orderId});
  ++model.FinishOrderCount;
  if (MergeOrderProxy::IsTempOrder(orderId)) {
    orders_.Dynamic().RemoveDynamicInfo(orderId);
  } else {
    // Must precede CheckFinishAllOrder(), which looks for orders that are not done yet. Walk-ins
    // get no such mark, so they can come back.
    orders_.GetOrderData(orderId, true)->IsDone = true;
    if (orderId == DRCommonConfigHelper::StartTempOrderId()) model.IsStartTempOrder = true;
    CheckFinishAllOrder();
    // lastAdded_ is 0 until an order has taken the last free place, and then there is nothing to
    // report.
    if (lastAdded_ > 0) orders_.LineAdvanced(*orders_.GetOrderData(lastAdded_, true));
  }
  orders_.Save();
}

void OrderLine::OnBigOrderFinished(int orderId) {
  orders_.Dynamic().RemoveDynamicInfo(orderId);
}

bool OrderLine::CheckNewTempOrder(int orderId) {
  std::vector<int>& known = orders_.Model().lstTempOrderIds;
  // A known id returns without saving, which matters because UseTempOrders() calls this for
  // walk-ins at every rebuild.
  if (engine::Contains(known, orderId)) return false;
  known.push_back(orderId);
  orders_.Save();
  return true;
}

void OrderLine::RemoveNewTempOrder(int orderId) {
  if (std::erase(orders_.Model().lstTempOrderIds, orderId) > 0) orders_.Save();
}

}  // namespace game
