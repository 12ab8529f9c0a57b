/*
 * Fills the counter from the order table and handles what follows when an order is served.
 * GetRealOrderList() rebuilds the line, shownNext_ and queue_, and WithOthers() adds walk-ins and
 * testers' orders, sorts them and stores lastShown_. The helpers for needs decide whether the
 * player has the pieces, counting the board before the store. SetOrderDone() marks the order first
 * and then rebuilds the line at high levels, where an empty result makes the last part start over.
 */
#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/TesterLog.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/StringUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Things.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/orders/rules/LogKey.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

/// Which orders wait at the counter, and what becomes of a served one.
namespace game {
namespace {

bool Contains(const MergeOrderProxy::Rows& rows, const DRMergeOrder& order) {
  // Compares addresses, so it works for rows of the table but not for copies of them.
  return std::find(rows.begin(), rows.end(), &order) != rows.end();
}

int MergeLevel() {
  return User().MergeLevel();
}

/// Testers add any order to those that show. What names none is forgotten.
void AddEditorTestOrders(std::vector<int>& added, MergeOrderProxy::Rows& shown) {
  // Adding happens inside the predicate. A valid id stays in the list and shows its order at each
  // rebuild until SetOrderDone() erases it.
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

void Tell(const MergeOrderProxy::Rows& queue) {
  if (!TestConfig::IsEnableLog()) return;
  std::string wishes;
  for (const DRMergeOrder* order : queue) {
    wishes +=
        engine::Format("{0},{1};", order->OrderId, StringUtil::AddGreenColor(OrderTerms::GetNeedItemString(*order)));
  }
  TesterLog("{0}【排队订单组】共{1}个: {2}", LogKey, queue.size(), wishes);
}

}  // namespace

int MergeOrderProxy::CurrentRealOrderShowNum() const {
  const auto* level = FindRow<DRMergeLevel>(MergeLevel());
  // Falls back to one place if the level has no row.
  return level ? level->OrderNum : 1;
}

bool MergeOrderProxy::MayShow(const DRMergeOrder& order) {
  // lastSubmitted_ is checked apart from the done mark because BeginsAgain() clears those marks.
  // Without it, a looping order could return right after being served.
  return !IsTempOrder(order.OrderId) && !order.IsBoutiqueDayOrder && order.OrderId != lastSubmitted_ &&
         !IsOrderDone(order.OrderId);
}

/// Whatever its things are, they are found by now.
void MergeOrderProxy::ShowNext(const DRMergeOrder& order, Rows& shown) {
  OrderTerms::GetNeedItemString(order);
  shown.push_back(&order);
  // Kept besides the caller's list because SetOrderDone() later reads the last entry.
  shownNext_.push_back(&order);
}

MergeOrderProxy::Rows MergeOrderProxy::GetRealOrderList() {
  Rows shown;
  shownNext_.clear();
  if (BoutiqueDay().HasStarted()) {
    const auto isNext = [&](const DRMergeOrder* order) {
      return order->IsBoutiqueDayOrder && !IsOrderDone(order->OrderId);
    };
    const auto next = std::find_if(Table().begin(), Table().end(), isNext);
    // Goes in before the line and uses up one of its places: with three places, two are left for
    // the others.
    if (next != Table().end()) ShowNext(**next, shown);
  }
  if (Model().IsFinshAllOrder) {
    ShowLoop(shown);
  } else {
    ShowLine(shown);
    ShowPreOrders(shown);
  }
  // Needs the finished list, since the queue leaves out what is already shown.
  FillQueue(shown);
  return shown;
}

/// All orders are served: those of the last part come again and again.
void MergeOrderProxy::ShowLoop(Rows& shown) {
  const int places = CurrentRealOrderShowNum();
  for (const DRMergeOrder* order : Table()) {
    // Checked before adding, because the boutique order may have filled the places already.
    if (std::ssize(shown) >= places) return;
    if (order->IsLoop == 1 && MayShow(*order)) ShowNext(*order, shown);
  }
}

void MergeOrderProxy::ShowLine(Rows& shown) {
  const int level = MergeLevel(), places = CurrentRealOrderShowNum();
  for (const DRMergeOrder* order : Table()) {
    // Skips a row that doesn't qualify and goes on, so a later row with a lower level limit can
    // still be shown.
    if (order->LevelLimit > level || !MayShow(*order) || !HasFinishPreOrder(*order)) continue;
    ShowNext(*order, shown);
    if (std::ssize(shown) >= places) return;
  }
}

/// Orders from further back that ask for what the player has just made, as long as he has it.
void MergeOrderProxy::ShowPreOrders(Rows& shown) {
  std::vector<int>& ids = Model().preOrderIdList;
  // Goes from the back so that erasing an id shifts just those already visited.
  for (size_t i = ids.size(); i-- > 0;) {
    const DRMergeOrder* order = OrderConfig::Get(ids[i]);
    const bool isThere = order && HasAll(NeedsOf(*order)) && !IsOrderDone(ids[i]);
    if (order)
      GetOrderData(ids[i], true)->StrategyId = isThere ? TLog::StrategyID::PreTrigger : TLog::StrategyID::Origin;
    if (!isThere) {
      ids.erase(ids.begin() + static_cast<int>(i));
    } else if (!Contains(shown, *order)) {
      // Comes on top of the normal places, and without a check of the level limit.
      ShowNext(*order, shown);
    }
  }
}

void MergeOrderProxy::FillQueue(const Rows& shown) {
  constexpr size_t kLongest = 10;
  // Empties queue_ for the rebuild and keeps the old rows, so that testers get a log line just
  // when the queue has changed.
  const Rows before = std::exchange(queue_, {});
  for (const DRMergeOrder* order : Table()) {
    if (queue_.size() == kLongest) break;
    // Level limits and preceding orders don't matter here, so an order can wait in the queue
    // before it may be shown.
    const bool waits = !IsTempOrder(order->OrderId) && !order->IsBoutiqueDayOrder && !IsOrderDone(order->OrderId) &&
                       (!Model().IsFinshAllOrder || order->IsLoop == 1);
    if (waits && order->OrderId != lastSubmitted_ && !Contains(shown, *order)) queue_.push_back(order);
  }
  for (const DRMergeOrder* order : queue_) OrderTerms::GetNeedItemString(*order);
  if (queue_ != before) Tell(queue_);
}

MergeOrderProxy::Rows MergeOrderProxy::GetCurrentShowOrderItems() {
  return WithOthers(GetRealOrderList());
}

MergeOrderProxy::Rows MergeOrderProxy::WithOthers(Rows shown) {
  // Walk-ins are chosen against the line alone, before testers' orders join the list.
  const Rows others = UseTempOrders(shown);
  shown.insert(shown.end(), others.begin(), others.end());
  AddEditorTestOrders(lstAddOrders, shown);
  std::stable_sort(shown.begin(), shown.end(), [](const DRMergeOrder* a, const DRMergeOrder* b) {
    // Sorts by SortOrder from high to low, then by Id from low to high: 4/8, 6/5 and 4/1 become
    // 6/5, 4/1, 4/8.
    return a->SortOrder != b->SortOrder ? a->SortOrder > b->SortOrder : a->Id < b->Id;
  });
  return lastShown_ = std::move(shown);
}

// ---- what they ask for

MergeOrderProxy::ConfigIds MergeOrderProxy::NeedsOf(const DRMergeOrder& order) {
  const std::string text = OrderTerms::GetNeedItemString(order);
  // Gives one entry per piece, so "a,a,b" yields three. An empty text yields none.
  return text.empty() ? ConfigIds() : engine::Split(text, ',');
}

bool MergeOrderProxy::IsNeedItemCollectDone(size_t piece, const ConfigIds& needs) {
  // Counts equal pieces before this one, as those use up items first. In a,b,a the last a has rank
  // 1: two on the board are enough, with one on the board the store must have one, and with none
  // it must have two. The index must lie within needs.
  const auto rank = std::count(needs.begin(), needs.begin() + static_cast<int>(piece), needs[piece]);
  const int onBoard = Things::FindMergeItemNumInItems(needs[piece]);
  return onBoard > rank || Things::GetStoredItems(needs[piece], static_cast<int>(rank) - onBoard + 1);
}

bool MergeOrderProxy::HasAll(const ConfigIds& needs) {
  for (size_t i = 0; i < needs.size(); ++i) {
    if (!IsNeedItemCollectDone(i, needs)) return false;
  }
  // Also true for an order without needs.
  return true;
}

MergeOrderProxy::ConfigIds MergeOrderProxy::GetOrderNeedItems(int withoutOrderId) {
  ConfigIds all;
  // Rebuilds the line and lastShown_ on the way. Pieces that several orders want are listed once
  // for each of them.
  for (const DRMergeOrder* order : GetCurrentShowOrderItems()) {
    if (order->OrderId == withoutOrderId || !OrderTerms::IsOrderReady(*order)) continue;
    const ConfigIds needs = NeedsOf(*order);
    all.insert(all.end(), needs.begin(), needs.end());
  }
  return all;
}

// ---- served

void MergeOrderProxy::SetOrderDone(int orderId) {
  std::erase(lstAddOrders, orderId);
  // Goes out before the count and the done mark change.
  EventManager::Instance().NotifyEvent(EventId::OrderDone, {orderId});
  ++Model().FinishOrderCount;
  if (IsTempOrder(orderId)) {
    RemoveDynamicInfo(orderId);
    GetOrderData(orderId, true)->DisplayedPast = false;  // who wants the same later is another guest
  } else {
    // Set before the rebuild below, which would otherwise still find this order waiting and never
    // come out empty.
    GetOrderData(orderId, true)->IsDone = true;
    if (orderId == DRCommonConfigHelper::StartTempOrderId()) Model().IsStartTempOrder = true;
    // Testing the level here spares lower levels the rebuild, as the argument is worked out before
    // BeginsAgain() makes its own check.
    if (MergeLevel() >= kLoopLevel) BeginsAgain(GetRealOrderList());
    // If the rebuild found nothing, shownNext_ is empty as well and there is no order to receive
    // cat food.
    if (!shownNext_.empty())
      ProxyManager::Get<CatFeedProxy>()->CreateExCatFoodOnOrder(*GetOrderData(shownNext_.back()->OrderId, true), false);
  }
  Save();
}

/// When the last one is served, all of the last part can be served again, with other wishes.
bool MergeOrderProxy::BeginsAgain(const Rows& waiting) {
  if (MergeLevel() < kLoopLevel || !waiting.empty()) return false;
  MergeOrderModel& model = Model();
  model.IsFinshAllOrder = true;
  // The done marks are in these records, so clearing them lets looping orders be served again.
  model.MergeOrderDatas.clear();
  places_.clear();
  // Drops the items chosen earlier, so that returning orders get new ones.
  model.lstDynamicInfo.clear();
  model.OrderSubmitSeqForLowValueOrder.clear();
  model.HighValueOrderCoolDownForDirectDoneOrder = 0;
  Save();
  return true;
}

}  // namespace game
