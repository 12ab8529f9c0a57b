#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/merge/board/Board.h"
#include "game/orders/rules/DirectDoneMergeOrderMgr.h"
#include "game/orders/rules/MergeOrderRules.h"
#include "game/orders/state/DynamicOrders.h"
#include "game/orders/state/OpenedOrders.h"
#include "game/orders/state/OrderLine.h"
#include "game/orders/state/PreOrders.h"
#include "game/orders/state/TinyOrders.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's orders as they are saved, and the objects that manage them.
///
/// An order's id tells its type. From 2000 to 3000 and from 4000 on, it is a table order from the line, where one
/// follows the other. The table's other orders come and go. Ids below 0 are not in the table.
class MergeOrderProxy : public ModelProxy<MergeOrderModel> {
 public:
  static constexpr const char* kName = "MergeOrderProxy";
  using Rows = OrderLine::Rows;
  using ConfigIds = std::vector<std::string>;  ///< one per piece

  MergeOrderProxy();
  void OnRegister() override;

  /// Sent when the visible orders may have changed. Screens follow at the end of the step.
  engine::Signal<> Changed;
  /// Sent when an order from the line was served. The argument is the order that took the last free place in the line;
  /// listeners may add a reward to it.
  engine::Signal<MergeOrderItemData&> LineAdvanced;

  // Orders that come to the counter

  OrderLine& Line() { return line_; }
  OpenedOrders& Opened() { return opened_; }
  PreOrders& NewItemOrders() { return newItemOrders_; }
  TinyOrders& Tiny() { return tinyOrders_; }
  DirectDoneMergeOrderMgr& SubOrderManager() { return heartOrders_; }

  // Items for orders that leave them open

  DynamicOrders& Dynamic() { return dynamic_; }
  MergeOrderRules& OrderRules() { return rules_; }

  // Progress of the table orders

  const Rows& Table();
  static bool IsTempOrder(int orderId) { return orderId < 2000 || (orderId > 3000 && orderId < 4000); }
  /// Returns nullptr if there is no entry, unless `create` is set. The pointer is valid until the next entry is
  /// created.
  MergeOrderItemData* GetOrderData(int orderId, bool create = false);
  bool IsOrderDone(int orderId);
  /// Returns whether the orders that have to come before this one are done.
  bool HasFinishPreOrder(const DRMergeOrder& order);
  /// Return the id of the latest order that is done, or not done yet. 0 if there is none. Orders of a boutique day
  /// don't count: their ids don't tell how far the player is.
  int MaxFinishOrderId() const { return LastOrder(true); }
  int MaxShowOrderId() const { return LastOrder(false); }
  /// Updates the waiting time of a guest whose wait begins or ends. Order id 0 stands for all guests.
  enum class Waiting { Ends, Begins };
  void UpdateOrdersTime(Waiting waiting, int orderId = 0);

  /// Called when all orders are served. Those of the last part can then be served again.
  void BeginAgain();
  /// Forgets all progress, today's challenge and the rewards that wait.
  void ClearMergeOrderProxyData();
  /// Remembers the latest orders that were served, for the rules that make orders for this player.
  void AddFinishedOrderToRecordQueue(const OrderSubmitRecord& record);
  /// From now on, generated orders keep to the limits of their boxes.
  void SetOrderShowSelectBox();

  // What orders ask for, and whether the player has it

  /// The same as OrderTerms::GetNeedItemString(), with the same effect on orders whose items are still open.
  static ConfigIds NeedsOf(const DRMergeOrder& order);
  /// Returns whether the player has this piece. If the same item is needed several times, each one counts separately.
  static bool IsNeedItemCollectDone(size_t piece, const ConfigIds& needs);
  static bool HasAll(const ConfigIds& needs);
  /// Returns whether the player has everything for an order of any kind. False if there is no such order.
  bool IsOrderCanBeDone(int orderId) const;

  // Rewards that wait beside the orders until the player takes them

  void AddOrderReward(const ItemGift& gift);
  bool HasItemInOrderReward(int itemType) const { return GetItemInOrderReward(itemType) != nullptr; }
  /// Returns the first one of this type, or nullptr.
  const OrderRewardItemData* GetItemInOrderReward(int itemType) const;
  /// Returns the highest level among those of this type, or -1 if there are none.
  int GetItemMaxLevelInReward(int itemType) const;
  /// Puts the first reward on the board. Returns nullptr if the board is full; the reward then keeps waiting.
  Board::Cell* TakeOrderReward();

  /// Orders that testers have added until the game ends.
  std::vector<int> lstAddOrders;

 private:
  void FillHooks();
  void ClearRecords();
  int LastOrder(bool done) const;

  OrderLine line_{*this};
  OpenedOrders opened_{*this};
  PreOrders newItemOrders_{*this};
  TinyOrders tinyOrders_{*this};
  DirectDoneMergeOrderMgr heartOrders_{*this};
  DynamicOrders dynamic_{*this};
  MergeOrderRules rules_{*this};
  Rows table_;
  std::unordered_map<int, size_t> indices_;  ///< indices of the saved orders
};

inline MergeOrderProxy& Orders() {
  return *ProxyManager::Get<MergeOrderProxy>();
}

}  // namespace game
