#pragma once

#include <string>
#include <vector>

#include "game/data/rows/OrderRows.h"

namespace game {

class MergeOrderProxy;

/// Which of the table's orders wait at the counter: some that come one after the other, and whoever walks in because
/// what he wants lies there already.
class OrderLine {
 public:
  using Rows = std::vector<const DRMergeOrder*>;
  /// When all are served, those of the last part come again and again for players of this level.
  static constexpr int kLoopLevel = 28;

  explicit OrderLine(MergeOrderProxy& orders) : orders_(orders) {}

  /// How many come one after the other at the same time.
  int CurrentRealOrderShowNum() const;
  /// Whoever is next comes forward, and what he asks for is found if the table leaves it open. Whoever came for a new
  /// thing that is gone again steps back.
  Rows GetRealOrderList();
  /// With the walk-ins. When nobody is left, the last part begins again.
  Rows Refill();
  // As the last calls had them: the shown ones, and what stands in line behind them
  const Rows& LastShowOrders() const { return lastShown_; }
  const Rows& OrderShownNextFrame() const { return shownNext_; }
  const Rows& OrderQueueToBeShowSoon() const { return queue_; }

  /// What all of them ask for, but for one: the line moves up first.
  std::vector<std::string> GetOrderNeedItems(int withoutOrderId = 0);

  /// It is served and counts.
  void SetOrderDone(int orderId);
  /// Who walked in has left.
  void RemoveNewTempOrder(int orderId);
  /// The one that was served last does not come back at once.
  void SetLastSubmitOrderId(int orderId) { lastSubmitted_ = orderId; }

 private:
  /// Undone, and one of those that come one after the other.
  bool MayShow(const DRMergeOrder& order);
  void ShowNext(const DRMergeOrder& order);
  void ShowLoop();
  void ShowLine();
  void ShowPreOrders();
  void FillQueue();
  /// Those, and who else is there, from left to right.
  Rows WithOthers(Rows shown);
  Rows UseTempOrders(const Rows& others);

  MergeOrderProxy& orders_;
  Rows lastShown_, shownNext_, queue_;
  int lastSubmitted_ = 0;
};

}  // namespace game
