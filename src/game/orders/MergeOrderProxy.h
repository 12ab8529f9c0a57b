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
#include "game/player/Neighbours.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's orders as they are saved, and whoever looks after them.
///
/// An order's number tells its kind: from 2000 to 3000 and from 4000 on it is one of the table that come one after the
/// other; the table's others come and go; those below 0 stand in no table.
class MergeOrderProxy : public ModelProxy<MergeOrderModel> {
 public:
  static constexpr const char* kName = "MergeOrderProxy";
  using Rows = OrderLine::Rows;
  using ConfigIds = std::vector<std::string>;  ///< one for each piece

  MergeOrderProxy();
  void OnRegister() override;

  /// What is shown of the orders may be another now. Screens follow at the end of the step.
  engine::Signal<> Changed;
  /// One of the table is served; this is the last that waits now. It may pay something besides.
  engine::Signal<MergeOrderItemData&> NextComes;

  // Who comes to the counter

  OrderLine& Line() { return line_; }
  OpenedOrders& Opened() { return opened_; }
  PreOrders& ForNewThings() { return forNewThings_; }
  DirectDoneMergeOrderMgr& HeartOrders() { return heartOrders_; }

  // What they want when the table leaves it open

  DynamicOrders& Dynamic() { return dynamic_; }
  MergeOrderRules& OrderRules() { return rules_; }

  // How far each order of the table is

  const Rows& Table();
  static bool IsTempOrder(int orderId) { return orderId < 2000 || (orderId > 3000 && orderId < 4000); }
  /// None, or with `create` a new one. It holds until the next one is made.
  MergeOrderItemData* GetOrderData(int orderId, bool create = false);
  bool IsOrderDone(int orderId);
  /// The orders that have to be served before it are.
  bool HasFinishPreOrder(const DRMergeOrder& order);
  /// The last one that is done, and the last that is not; 0 for none.
  int MaxFinishOrderId() const { return LastOrder(true); }
  int MaxShowOrderId() const { return LastOrder(false); }
  /// Customers begin to wait, or have waited until now; 0 stands for all of them.
  enum class Waiting { Ends, Begins };
  void UpdateOrdersTime(Waiting waiting, int orderId = 0);

  /// All are served: those of the last part can be served again, with other wishes.
  void BeginAgain();

  // What they ask for, and whether the player has it

  static ConfigIds NeedsOf(const DRMergeOrder& order);
  /// Of equal ones he needs as many.
  static bool IsNeedItemCollectDone(size_t piece, const ConfigIds& needs);
  static bool HasAll(const ConfigIds& needs);

  // What waits beside the orders until the player takes it

  void AddOrderReward(const ItemGift& gift, bool addFirst = false);
  /// The first of it comes onto the board. None when that is full: then it still waits.
  Board::Cell* TakeOrderReward();

  // Time and energy since an order was served

  void AddTinyOrderTime(int64_t seconds);
  void AddTinyOrderEnergyCost(int energy);
  void ClearTinyOrderRecord();
  /// Told with that.
  engine::Signal<> CountsAnew;

  /// Testers show these beside the others until the game ends.
  std::vector<int> lstAddOrders;

 private:
  void MeetNeighbours();
  int LastOrder(bool done) const;

  OrderLine line_{*this};
  OpenedOrders opened_{*this};
  PreOrders forNewThings_{*this};
  DirectDoneMergeOrderMgr heartOrders_{*this};
  DynamicOrders dynamic_{*this};
  MergeOrderRules rules_{*this};
  Rows table_;
  std::unordered_map<int, size_t> places_;  ///< of the saved orders
};

inline MergeOrderProxy& Orders() {
  return *ProxyManager::Get<MergeOrderProxy>();
}

}  // namespace game
