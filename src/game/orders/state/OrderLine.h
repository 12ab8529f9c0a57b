#pragma once

#include <string>
#include <vector>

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
  /// Moves the line up and returns the orders shown. Chooses their items if the table leaves these open. An order that
  /// came early for a new item leaves if the player no longer has the item.
  Rows GetRealOrderList();
  /// Like GetRealOrderList(), but includes walk-ins. If there are no orders left, the last part starts again.
  Rows Refill();
  // Results of the last calls: the orders shown, and those in line behind them
  const Rows& LastShowOrders() const { return lastShown_; }
  const Rows& OrderShownNextFrame() const { return shownNext_; }
  const Rows& OrderQueueToBeShowSoon() const { return queue_; }

  /// Moves the line up and returns what all its orders ask for, except the given one.
  std::vector<std::string> GetOrderNeedItems(int withoutOrderId = 0);

  /// Marks an order as served and counts it.
  void SetOrderDone(int orderId);
  /// Forgets a walk-in who has left.
  void RemoveNewTempOrder(int orderId);
  /// Keeps the order served last from returning at once.
  void SetLastSubmitOrderId(int orderId) { lastSubmitted_ = orderId; }

 private:
  /// Returns whether the order belongs in the line and is not done yet.
  bool MayShow(const DRMergeOrder& order);
  void ShowNext(const DRMergeOrder& order);
  void ShowLoop();
  void ShowLine();
  void ShowPreOrders();
  void FillQueue();
  /// Adds everyone else at the counter and sorts the orders from left to right.
  Rows AddOtherOrders(Rows shown);
  Rows UseTempOrders(const Rows& others);

  MergeOrderProxy& orders_;
  Rows lastShown_, shownNext_, queue_;
  int lastSubmitted_ = 0;
  int lastAdded_ = 0;  ///< the order that took the last free place in the line
};

}  // namespace game
