#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/merge/board/Board.h"
#include "game/orders/rules/DirectDoneMergeOrderMgr.h"
#include "game/orders/rules/MergeOrderRules.h"
#include "game/orders/state/ShownOrder.h"
#include "game/player/Neighbours.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's orders: which ones wait at the counter, what they ask for and pay, and the things that lie beside them.
///
/// An order's number tells its kind: from 2000 to 3000 and from 4000 on it is one of the table that come one after the
/// other; the table's others come and go; those below 0 stand in no table.
class MergeOrderProxy : public ModelProxy<MergeOrderModel> {
 public:
  static constexpr const char* kName = "MergeOrderProxy";
  using Rows = std::vector<const DRMergeOrder*>;
  using ConfigIds = std::vector<std::string>;  ///< one for each piece

  MergeOrderProxy();
  void OnRegister() override;

  /// What is shown of the orders may be another now. Screens follow at the end of the step.
  engine::Signal<> Changed;
  MergeOrderRules& OrderRules() { return rules_; }
  DirectDoneMergeOrderMgr& HeartOrders() { return heartOrders_; }

  static bool IsTempOrder(int orderId) { return orderId < 2000 || (orderId > 3000 && orderId < 4000); }

  // What is saved of an order of the table: none, or with `create` a new one. It holds until the next one is made

  MergeOrderItemData* GetOrderData(int orderId, bool create = false);
  bool IsOrderDone(int orderId);
  /// The last one that is done, and the last that is not; 0 for none.
  int MaxFinishOrderId() const { return LastOrder(true); }
  int MaxShowOrderId() const { return LastOrder(false); }
  /// Customers begin to wait, or have waited until now; 0 stands for all of them.
  enum class Waiting { Ends, Begins };
  void UpdateOrdersTime(Waiting waiting, int orderId = 0);

  // What waits beside the orders until the player takes it

  void AddOrderReward(const ItemGift& gift, bool addFirst = false);
  /// The first of it comes onto the board. None when that is full: then it still waits.
  Board::Cell* TakeOrderReward();

  // ---- which orders show: ShownOrders.cpp

  /// When all are served, those of the last part come again and again for players of this level.
  static constexpr int kLoopLevel = 28;
  /// How many of the table's orders wait at the same time.
  int CurrentRealOrderShowNum() const;
  /// Those of the table that come one after the other.
  Rows GetRealOrderList();
  /// With those that come and go.
  Rows GetCurrentShowOrderItems();
  // As the last calls had them: the shown ones, and what stands in line behind them
  const Rows& LastShowOrders() const { return lastShown_; }
  const Rows& OrderShownNextFrame() const { return shownNext_; }
  const Rows& OrderQueueToBeShowSoon() const { return queue_; }

  /// Whether the player has that piece: of equal ones he needs as many.
  static bool IsNeedItemCollectDone(size_t piece, const ConfigIds& needs);
  static bool HasAll(const ConfigIds& needs);
  static ConfigIds NeedsOf(const DRMergeOrder& order);
  /// What the shown orders ask for, but for one of them.
  ConfigIds GetOrderNeedItems(int withoutOrderId = 0);

  /// It is served and counts. Takes any order of the table.
  void SetOrderDone(int orderId);
  /// The one that was served last does not come back at once.
  void SetLastSubmitOrderId(int orderId) { lastSubmitted_ = orderId; }

  // ---- everybody at the counter: Counter.cpp

  /// Those that stand in no table come first. New ones are told to the records and the collection book.
  std::vector<ShownOrder> OrdersAtCounter();

  // ---- orders that come and go: TempOrders.cpp

  /// The table's whose things are all at hand, unless one of the others asks for the same.
  Rows UseTempOrders(const Rows& others);
  void RemoveNewTempOrder(int orderId);
  /// Opens those for which the board has the right thing.
  void CheckTempOrder();
  /// It comes back with another wish, after some other orders.
  void FinishTempOrder(int orderId);
  /// Another order is served: they come back one sooner.
  void RefreshTempOrder();

  // ---- orders for new things, and what orders wait for: PreOrders.cpp

  /// The orders that have to be served before it are.
  bool HasFinishPreOrder(const DRMergeOrder& order);
  /// The player has made that thing for the first time.
  void CreatePreOrder(const std::string& configId);
  void FinishPreOrder(int orderId);
  bool IsInPreOrder(const std::string& configId) const;
  /// Somebody who might bring an order without a row.
  std::string AnyHeadIcon();

  // ---- what the rules find for an order: DynamicOrders.cpp

  const std::string& GetDynamicOrderNeedItemString(const DRMergeOrder& order);
  /// Its things are found.
  bool HashDynamicInfo(int orderId);
  int GetRewardCoin(const DRMergeOrder& order);
  /// Forgets what was found for orders that are far away: it shall fit when they come.
  void CheckDynamicOrderCreateTooEarly();
  /// None for a kind of box that orders ask nothing rare of.
  BoxRareItemInfo* GetBoxRareItemInfo(int boxType);
  /// The part of rare things in the shown orders, but for one.
  float GetCurrentShowOrdersRareItemRate(int withoutOrderId);

  // ---- time bonus and tiny orders: TimedOrders.cpp

  /// Until the bonus ends; below 1 when it has, or when there is none.
  int64_t GetTimeRewardLeftSeconds(const DRMergeOrder& order);
  void AddTinyOrderTime(int64_t seconds);
  void AddTinyOrderEnergyCost(int energy);
  void ClearTinyOrderRecord();

  // ---- for testers

  /// They show beside the others until the game ends.
  std::vector<int> lstAddOrders;
  /// The order asks for that.
  void CreateDebugDynamicInfo(int orderId, const std::string& needItems);
  /// Its things are looked for anew.
  void RemoveDynamicInfo(int orderId);

 private:
  void MeetNeighbours();
  const Rows& Table();
  int LastOrder(bool done) const;
  /// Undone, and one of the table that come one after the other.
  bool MayShow(const DRMergeOrder& order);
  void ShowNext(const DRMergeOrder& order, Rows& shown);
  void ShowLoop(Rows& shown);
  void ShowLine(Rows& shown);
  void ShowPreOrders(Rows& shown);
  void FillQueue(const Rows& shown);
  /// Those, and who else is there, from left to right.
  Rows WithOthers(Rows shown);
  /// Whether `waiting` was the end of the line, and it begins again.
  bool BeginsAgain(const Rows& waiting);

  bool TryDisplayPreOrder(const std::string& configId);
  void AddTempPreOrder(const std::string& configId);

  DynamicOrderInfo& DynamicInfoOf(int orderId);
  void FindThings(const DRMergeOrder& order);

  MergeOrderRules rules_{*this};
  DirectDoneMergeOrderMgr heartOrders_{*this};
  Rows table_, lastShown_, shownNext_, queue_;
  std::unordered_map<int, size_t> places_;  ///< of the saved orders
  int lastSubmitted_ = 0;
};

inline MergeOrderProxy& Orders() {
  return *ProxyManager::Get<MergeOrderProxy>();
}

}  // namespace game
