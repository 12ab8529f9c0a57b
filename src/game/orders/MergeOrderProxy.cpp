/*
 * Keeps the saved state of the orders and answers questions about it. Construction cleans up the
 * loaded model; OnRegister then starts the waiting times and connects the rules. Progress of table
 * orders lives in MergeOrderDatas, which GetOrderData searches through indices_, so the two must
 * change together. The checks of needs compare an order's list with the player's items, whichever
 * kind of order it is. Rewards form a queue that AddOrderReward fills and TakeOrderReward empties
 * onto the board; both save the model and then send Changed.
 */
#include "game/orders/MergeOrderProxy.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/Repairs.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/orders/OrderTerms.h"
#include "game/orders/state/ExpressionEvaluator.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// In saved games from before analytics tracked new orders, marks all existing ones as reported.
void MarkOldOrders(std::vector<MergeOrderItemData>& orders) {
  using Keys = SavedValues::Keys;
  StatusProxy* status = ProxyManager::Get<StatusProxy>();
  // Tests whether the key exists, whatever its value. This makes the marking happen once per saved
  // game; later orders stay unmarked and are reported when they appear.
  if (!status || status->Model().CommonKeyValueSave.GetInt(Keys::TLogFixedOrderCreate)) return;
  for (MergeOrderItemData& order : orders) order.DisplayedPast = true;
  status->Model().CommonKeyValueSave.IncreaseSave(Keys::TLogFixedOrderCreate, 1);
}

// Works for any record with OrderId and NeedItems. The pointer leads into the list itself, so it
// must be used before the list changes.
template <class Order>
const MergeOrderProxy::ConfigIds* FindNeeds(const std::vector<Order>& orders, int orderId) {
  const auto found =
      std::find_if(orders.begin(), orders.end(), [=](const Order& one) { return one.OrderId == orderId; });
  return found == orders.end() ? nullptr : &found->NeedItems;
}

void UpdateOrderData(MergeOrderItemData& order, MergeOrderProxy::Waiting waiting) {
  if (order.IsDone) return;
  const engine::DateTime now = engine::DateTime::Now();
  if (waiting == MergeOrderProxy::Waiting::Ends) {
    // If the clock was set back, the wait counts as 0 instead of shortening the total. Only whole
    // seconds are added: a wait of 60.9 seconds adds 60.
    const int64_t ticks = std::max<int64_t>(now.ticks - order.OrderStartShowTime.ticks, 0);
    order.duration += static_cast<int>(ticks / engine::kTicksPerSecond);
  }
  // Moved forward when a wait ends as well, so that a second end in a row doesn't add the same
  // time again.
  order.OrderStartShowTime = now;
}

}  // namespace

MergeOrderProxy::MergeOrderProxy() : ModelProxy(kName) {
  // Orders opened by an item don't outlast a restart.
  Model().TempMergeOrderDatas.clear();
  const ConfigIds former = Repairs::GetNeedDeleteMergeItem();
  // TakeOrderReward dereferences the row of a waiting reward without a check. Saved rewards whose
  // item is no longer in the table therefore have to go here, along with those listed for
  // deletion.
  std::erase_if(Model().OrderReward, [&](const OrderRewardItemData& reward) {
    return DataTableUtils::IsConfigNull(ItemConfig::GetMergeItem(reward.ConfigId), reward.ConfigId) ||
           engine::Contains(former, reward.ConfigId);
  });
  MarkOldOrders(Model().MergeOrderDatas);
}

void MergeOrderProxy::OnRegister() {
  // Sets every open order's start to now, so the time during which the game was closed doesn't
  // count as waiting.
  UpdateOrdersTime(Waiting::Begins);
  OfflineManager::Instance().Leaving.Add([this] { UpdateOrdersTime(Waiting::Ends); });
  OfflineManager::Instance().Back.Add([this] { UpdateOrdersTime(Waiting::Begins); });
  rules_.OnRegister();
  heartOrders_.OnRegister();
  FillHooks();
}

// ---- the orders of the table

const MergeOrderProxy::Rows& MergeOrderProxy::Table() {
  // Sorted on first use and kept, so callers can hold on to the reference.
  if (table_.empty())
    table_ = RequireTable<DRMergeOrder>().Sorted([](const auto& a, const auto& b) { return a.Id < b.Id; });
  return table_;
}

MergeOrderItemData* MergeOrderProxy::GetOrderData(int orderId, bool create) {
  std::vector<MergeOrderItemData>& orders = Model().MergeOrderDatas;
  // The index is built on the first call; if an id was saved twice, the first entry wins. It stays
  // right because entries are only appended, or all removed in ClearRecords. Erasing a single one
  // would shift those behind it.
  if (indices_.empty()) {
    for (size_t i = 0; i < orders.size(); ++i) indices_.try_emplace(orders[i].OrderId, i);
  }
  if (const auto found = indices_.find(orderId); found != indices_.end()) return &orders[found->second];
  if (!create) return nullptr;
  // The size before push_back is the position the new entry gets.
  indices_[orderId] = orders.size();
  orders.push_back({.OrderId = orderId});
  const DRMergeOrder* row = OrderConfig::Get(orderId);
  if (row && ABTestHelper::Instance().IsVersion2Exp()) rules_.OnShowNormalOrder(*row);
  Save();
  return &orders.back();
}

bool MergeOrderProxy::IsOrderDone(int orderId) {
  // Looks without creating, so an order that was never shown counts as not done.
  const MergeOrderItemData* order = GetOrderData(orderId);
  return order && order->IsDone;
}

bool MergeOrderProxy::HasFinishPreOrder(const DRMergeOrder& order) {
  constexpr std::string_view kNone = "0";
  return order.PreOrders.empty() || order.PreOrders == kNone ||
         ExpressionEvaluator::HasFinishPreOrder(order.PreOrders, [this](int id) { return IsOrderDone(id); });
}

// Goes by the order in which entries were created, not by the highest id. If 2001 (done), 2005
// (open) and 2003 (done) were saved in this sequence, the latest done order is 2003. An id that
// has no row any more still counts.
int MergeOrderProxy::LastOrder(bool done) const {
  const std::vector<MergeOrderItemData>& orders = Model().MergeOrderDatas;
  const auto counts = [=](const MergeOrderItemData& one) {
    const DRMergeOrder* row = OrderConfig::Get(one.OrderId);
    return one.IsDone == done && !(row && row->IsBoutiqueDayOrder);
  };
  const auto last = std::find_if(orders.rbegin(), orders.rend(), counts);
  return last == orders.rend() ? 0 : last->OrderId;
}

void MergeOrderProxy::UpdateOrdersTime(Waiting waiting, int orderId) {
  if (orderId != 0) {
    // Creates the entry if the guest has none yet, so a wait can begin before anything else is
    // saved for the order.
    UpdateOrderData(*GetOrderData(orderId, true), waiting);
  } else {
    for (MergeOrderItemData& order : Model().MergeOrderDatas) UpdateOrderData(order, waiting);
  }
  Save();
}

// Empties the index together with the entries, or GetOrderData would reach into a list that is
// gone. Saving is left to the callers, which change more fields first.
void MergeOrderProxy::ClearRecords() {
  MergeOrderModel& model = Model();
  model.MergeOrderDatas.clear();
  indices_.clear();
  model.OrderSubmitSeqForLowValueOrder.clear();
  model.HighValueOrderCoolDownForDirectDoneOrder = 0;
}

// Unlike ClearMergeOrderProxyData, this keeps waiting rewards and the daily challenge, and sets
// the flag for finished orders instead of clearing it.
void MergeOrderProxy::BeginAgain() {
  ClearRecords();
  Model().IsFinshAllOrder = true;
  Save();
}

void MergeOrderProxy::ClearMergeOrderProxyData() {
  ClearRecords();
  MergeOrderModel& model = Model();
  model.IsFinshAllOrder = model.IsStartTempOrder = false;
  model.OrderDailyChallengeData = {};
  model.OrderReward.clear();
  Save();
}

void MergeOrderProxy::AddFinishedOrderToRecordQueue(const OrderSubmitRecord& record) {
  constexpr size_t kMaxRecords = 30;
  std::vector<OrderSubmitRecord>& last = Model().OrderSubmitSeqForLowValueOrder;
  // The oldest record makes room, so the 31st pushes out the first. Nothing is saved here; the
  // caller has to do it.
  if (last.size() >= kMaxRecords) last.erase(last.begin());
  last.push_back(record);
}

void MergeOrderProxy::SetOrderShowSelectBox() {
  Model().bOrderShowSelectBox = true;
  Save();
}

// ---- what they ask for

MergeOrderProxy::ConfigIds MergeOrderProxy::NeedsOf(const DRMergeOrder& order) {
  const std::string text = OrderTerms::GetNeedItemString(order);
  return text.empty() ? ConfigIds() : engine::Split(text, ',');
}

bool MergeOrderProxy::IsNeedItemCollectDone(size_t piece, const ConfigIds& needs) {
  // Counts the same item among the pieces before this one; the player needs more than that many.
  // With needs A, B, A and a single A in store, piece 0 has rank 0 and is covered (1 > 0), while
  // piece 2 has rank 1 and is not. The index must lie within the list.
  const auto rank = std::count(needs.begin(), needs.begin() + static_cast<int>(piece), needs[piece]);
  return ItemRules::FindOrderedItemsContainStoredNum(needs[piece]) > rank;
}

// An empty list of needs counts as fulfilled.
bool MergeOrderProxy::HasAll(const ConfigIds& needs) {
  for (size_t i = 0; i < needs.size(); ++i) {
    if (!IsNeedItemCollectDone(i, needs)) return false;
  }
  return true;
}

bool MergeOrderProxy::IsOrderCanBeDone(int orderId) const {
  // An order opened by an item has a row as well, but that lists everything it may ask for
  const MergeOrderModel& model = Model();
  const ConfigIds* needs = FindNeeds(model.DirectDoneOrderData.DirectDoneOrders, orderId);
  if (!needs) needs = FindNeeds(model.PreOrders, orderId);
  if (!needs) needs = FindNeeds(model.TempMergeOrderDatas, orderId);
  // The first list that knows the id decides, even if pieces are missing; the table is not asked
  // after that.
  if (needs) return HasAll(*needs);
  const DRMergeOrder* row = OrderConfig::Get(orderId);
  return row && HasAll(NeedsOf(*row));
}

// ---- rewards waiting beside the orders

void MergeOrderProxy::AddOrderReward(const ItemGift& gift) {
  constexpr std::string_view kCatFood = "8";
  const DRMergeItem* row = ItemConfig::GetMergeItem(gift.configId);
  // Unknown items are dropped silently. This check is what lets the code below, and later
  // TakeOrderReward, use the row directly.
  if (DataTableUtils::IsConfigNull(row, gift.configId)) return;
  if (row->BigType == kCatFood) return engine::Log::Error("|||||添加的奖励是猫粮");
  std::vector<OrderRewardItemData>& waiting = Model().OrderReward;
  OrderRewardItemData reward{.ConfigId = gift.configId,
                             .MergeItemSource = static_cast<MergeItemSource>(gift.source.source.value),
                             .PriceType = gift.priceType,
                             .Price = gift.price,
                             .ItemGetType = gift.source.key,
                             .exParam = gift.source.description};
  for (int i = 0; i < gift.count; ++i) {
    if (row->ItemType == MergeItemType::TreasureBox) {
      // Drawn anew for each copy, so several boxes from one gift can hold different things. The
      // contents are fixed from now on and travel with the reward.
      reward.treasureItems = Boxes::ContentsOfNewTreasureBox(*row);
    }
    waiting.insert(gift.addFirst ? waiting.begin() : waiting.end(), reward);
  }
  Save();
  Changed();
}

const OrderRewardItemData* MergeOrderProxy::GetItemInOrderReward(int itemType) const {
  const std::vector<OrderRewardItemData>& waiting = Model().OrderReward;
  const auto found = std::find_if(waiting.begin(), waiting.end(), [=](const OrderRewardItemData& reward) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(reward.ConfigId);
    return row && row->ItemType == itemType;
  });
  // Points into the waiting list, so it is valid only until a reward is added or taken.
  return found == waiting.end() ? nullptr : &*found;
}

int MergeOrderProxy::GetItemMaxLevelInReward(int itemType) const {
  int highest = -1;
  for (const OrderRewardItemData& reward : Model().OrderReward) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(reward.ConfigId);
    if (row && row->ItemType == itemType) highest = std::max(highest, row->Level);
  }
  return highest;
}

Board::Cell* MergeOrderProxy::TakeOrderReward() {
  MainBoard& board = MainBoard::Instance();
  Board::Cell* cell = board.FindTopEmptySlot();
  if (!cell || Model().OrderReward.empty()) return nullptr;
  // A copy, because the entry is erased before its source and description are last used. The row
  // belongs to the item table and outlives the erasure.
  const OrderRewardItemData reward = Model().OrderReward.front();
  const DRMergeItem& row = *ItemConfig::GetMergeItem(reward.ConfigId);
  const ItemRecord item = MakeItem(row.ItemType, row.Level, reward.MergeItemSource, reward.ItemGetType, reward.exParam);
  // Hands over the contents drawn when the reward was added, so the box on the board holds the
  // same things.
  item->treasureItems = reward.treasureItems;
  Model().OrderReward.erase(Model().OrderReward.begin());
  board.Receive(item, cell);
  board.Changed();
  Save();
  Changed();
  TLog::ThinkingItemGet(row.ConfigId, row.BigType, reward.ItemGetType, reward.exParam);
  TLog::ItemGetNew(row.ConfigId, row.BigType, reward.ItemGetType, reward.exParam);
  return cell;
}

}  // namespace game
