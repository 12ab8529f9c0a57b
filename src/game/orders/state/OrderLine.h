#pragma once

#include <string>
#include <utility>
#include <vector>

#include "game/data/rows/BoardRows.h"
#include "game/data/rows/OrderRows.h"

namespace game {

class MergeOrderProxy;

/// Decides which of the table's orders are at the counter: those from the line, which come one after the other, and
/// walk-ins, who appear because the player already has what they want.
class OrderLine {
 public:
  using Rows = std::vector<const DRMergeOrder*>;
  /// Once all orders are served, players of this level get those of the last part again and again.
  static constexpr int kLoopLevel = 28;

  explicit OrderLine(MergeOrderProxy& orders) : orders_(orders) {}

  /// Returns how many orders from the line are shown at a time.
  int CurrentRealOrderShowNum() const;
  /// Includes the walk-ins who are here now.
  int CurrentMaxShowNum();
  /// Moves the line up and returns the orders shown. Chooses their items if the table leaves these open. An order that
  /// came early for a new item leaves if the player no longer has the item.
  Rows GetRealOrderList();
  std::vector<int> GetRealOrderIdList();
  /// Like GetRealOrderList(), but includes walk-ins and sorts the orders from left to right.
  Rows GetCurrentShowOrderItems();
  // Results of the last calls: the orders shown, and those in line behind them
  const Rows& LastShowOrders() const { return lastShown_; }
  void SetLastShowOrders(Rows orders) { lastShown_ = std::move(orders); }
  const Rows& OrderShownNextFrame() const { return shownNext_; }
  const Rows& OrderQueueToBeShowSoon() const { return queue_; }

  /// Moves the line up and returns what all its orders ask for, except the given one.
  std::vector<std::string> GetMainOrderNeedItems(int withoutOrderId = 0);
  /// Like GetMainOrderNeedItems(), but includes the tiny order.
  std::vector<std::string> GetOrderNeedItems(int withoutOrderId = 0);
  std::vector<const DRMergeItem*> GetOrderNeedItemsConfig(int withoutOrderId = 0);
  /// Returns whether one of the orders that were shown last, other than a walk-in, asks for all these pieces.
  bool CheckIncludeInMainOrder(const std::vector<std::string>& paramItems) const;

  /// If all orders are served, lets those of the last part return from now on.
  void CheckFinishAllOrder();
  /// Marks an order as served and counts it.
  void SetOrderDone(int orderId);
  /// Forgets which items were chosen for a large order.
  void OnBigOrderFinished(int orderId);
  /// Remembers a walk-in who is here. Returns false if they are known.
  bool CheckNewTempOrder(int orderId);
  /// Forgets a walk-in who has left.
  void RemoveNewTempOrder(int orderId);
  /// Keeps the order served last out of the line.
  void SetLastSubmitOrderId(int orderId) { lastSubmitted_ = orderId; }

 private:
  /// Returns whether the order belongs in the line and is not done yet.
  bool MayShow(const DRMergeOrder& order);
  void ShowNext(const DRMergeOrder& order);
  void ShowLoop();
  void ShowLine();
  void ShowPreOrders();
  void FillQueue();
  /// Returns the walk-ins whose items the player has, unless an order that was shown last asks for the same.
  Rows UseTempOrders();

  MergeOrderProxy& orders_;
  Rows lastShown_, shownNext_, queue_;
  int lastSubmitted_ = 0;
  int lastAdded_ = 0;  ///< the order that took the last free place in the line
  bool isMoving_ = false;
};

}  // namespace game
